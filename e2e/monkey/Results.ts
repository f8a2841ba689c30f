import { Routes } from '@/core/navigation/Routes';
import { offLimits } from './Screen';

const allRoutes = Object.keys(Routes).filter((name) => !offLimits.test(name));

/** The figures and findings of a run. */
export class Results {
  readonly counts = { actions: 0, calls: 0, failed: 0, delayed: 0, orders: 0 };
  readonly routes = new Set<string>();
  readonly findings = new Map<string, number>();

  /** Counts a finding, and returns whether it is the first of its kind. */
  addFinding(summary: string) {
    const kind = summary.replace(/\d+/g, '#').slice(0, 160);
    const earlier = this.findings.get(kind) ?? 0;
    this.findings.set(kind, earlier + 1);
    return earlier === 0;
  }

  get progress() {
    const { actions, calls, failed, delayed, orders } = this.counts;
    return [
      `${actions} actions`,
      `${allRoutes.filter((name) => this.routes.has(name)).length} of ${allRoutes.length} routes`,
      `${orders} orders`,
      `${calls} calls (${failed} failed, ${delayed} delayed)`,
      `${this.findings.size} findings`,
    ].join(', ');
  }

  get summary() {
    return [
      `Not reached: ${allRoutes.filter((name) => !this.routes.has(name)).join(' ')}`,
      ...[...this.findings].map(([kind, times]) => `${times} x ${kind}`),
      `Total: ${this.progress}`,
    ].join('\n');
  }
}
