import ExpoModulesCore
import Vision

/// The text recognition library for Android would add 190 MB to the iOS app, and doesn't run on current simulators.
/// This module can go when that library uses the system's recognition on iOS.
public class PrintedTextModule: Module {
  public func definition() -> ModuleDefinition {
    Name("PrintedText")

    // Returns the lines of text in a picture file.
    AsyncFunction("readLines") { (picture: URL) -> [String] in
      let request = VNRecognizeTextRequest()
      // It would turn codes into words.
      request.usesLanguageCorrection = false
      try VNImageRequestHandler(url: picture, options: [:]).perform([request])
      return (request.results ?? []).compactMap { line in line.topCandidates(1).first?.string }
    }
  }
}
