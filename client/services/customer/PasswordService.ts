import { map, type Observable } from 'rxjs';
import type { PasswordValidationRules } from '../../contract/customer/password';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { ServiceApi } from '../ServiceApi';

/** One rule of the server with its value. The server may send rules that this client doesn't know. */
export type PasswordRule = {
  [Id in keyof PasswordValidationRules]-?: { id: Id; props: NonNullable<PasswordValidationRules[Id]> };
}[keyof PasswordValidationRules];

export interface PasswordRuleResult {
  id: string;
  satisfied: boolean;
}

/**
 * Validates a new password against the server's rules before it is sent. Some rules can only be checked by
 * the server. Lengths are in UTF-16 code units.
 */
export class PasswordService {
  readonly getPasswordValidationRules: () => Observable<PasswordRule[]>;
  // The rules are the same for every user, so a logout doesn't clear them.
  private readonly cache = new CacheService<PasswordRule[]>({ ttl: 24 * 60 * 60 * 1000, max: 1000 });

  constructor(auth: AuthInterface, sharedRequests: { getPasswordValidationRules?: boolean } = {}) {
    const api = new ServiceApi(auth, { authentication: 'not-required', pricingState: 'not-required' });
    this.getPasswordValidationRules = optionallySharedRequest(sharedRequests.getPasswordValidationRules, () =>
      api
        .get<PasswordValidationRules>('/password/validationRules')
        .pipe(map((rules) => Object.entries(rules).map(([id, props]) => ({ id, props }) as PasswordRule))),
    );
  }

  /** Emits one result for each rule that the client can check, in the server's order. */
  validatePassword(password: string, logonId?: string): Observable<PasswordRuleResult[]> {
    return this.cache
      .getOrFetch('passwordRules', this.getPasswordValidationRules)
      .pipe(map((rules) => this.validatePasswordWithRules(rules, password, logonId)));
  }

  validatePasswordWithRules(rules: PasswordRule[], password: string, logonId?: string): PasswordRuleResult[] {
    return rules.flatMap((rule) => this.validateRule(rule, password, logonId) ?? []);
  }

  /** Returns undefined for a rule that only the server can check. */
  validateRule(rule: PasswordRule, password: string, logonId?: string): PasswordRuleResult | undefined {
    const satisfied = this.isSatisfied(rule, password, logonId);
    return satisfied === undefined ? undefined : { id: rule.id, satisfied };
  }

  /** Only ASCII letters and digits count. */
  validateMinLetters(password: string, n: number): boolean {
    return password.replace(/[^A-Za-z]/g, '').length >= n;
  }

  validateMinDigits(password: string, n: number): boolean {
    return password.replace(/[^0-9]/g, '').length >= n;
  }

  validateMinSpecialCharacters(password: string, characters: string, min: number): boolean {
    return password.split('').filter((character) => characters.includes(character)).length >= min;
  }

  validateMaxCharactersOccurrences(password: string, n: number): boolean {
    return password.split('').every((character) => password.split(character).length - 1 <= n);
  }

  validateMaxConsecutiveCharacters(password: string, n: number): boolean {
    return !this.getAllSubstringsWithLengthN(password, n + 1).some((part) =>
      part.split('').every((character) => character === part[0]),
    );
  }

  validateMaxSequence(password: string, n: number): boolean {
    return !this.getAllSubstringsWithLengthN(password, n + 1).some((part) => this.isSequence(part));
  }

  getAllSubstringsWithLengthN(text: string, n: number): string[] {
    return Array.from({ length: text.length - n + 1 }, (_, start) => text.slice(start, start + n));
  }

  /** Whether the characters are consecutive, as in "abc" and "123". */
  isSequence(text: string): boolean {
    return text
      .split('')
      .every((_, index) => index === 0 || text.charCodeAt(index) === text.charCodeAt(index - 1) + 1);
  }

  private isSatisfied(rule: PasswordRule, password: string, logonId?: string): boolean | undefined {
    switch (rule.id) {
      case 'minLength':
        return password.length >= rule.props;
      case 'minLetters':
        return this.validateMinLetters(password, rule.props);
      case 'minDigits':
        return this.validateMinDigits(password, rule.props);
      case 'minSpecialCharacters':
        return this.validateMinSpecialCharacters(password, rule.props.characters, rule.props.min);
      case 'maxCharactersOccurrences':
        return this.validateMaxCharactersOccurrences(password, rule.props);
      case 'maxConsecutiveCharacters':
        return this.validateMaxConsecutiveCharacters(password, rule.props);
      case 'maxSequenceLength':
        return this.validateMaxSequence(password, rule.props);
      case 'logonIdMismatch':
        return password !== logonId;
      default:
        return undefined;
    }
  }
}
