import { Alert } from "app/alert/Alert";
import { AlertActionType } from "app/alert/AlertActionType";
import { RaiseAlert } from "app/alert/RaiseAlert";
import { SequenceCommand } from "app/mvc/SequenceCommand";
import type { ServiceError } from "app/mvc/ServiceError";
import type { Injects } from "zinject/Injects";
import { HttpLoader } from "zloader/HttpLoader";

/**
 * Starts the app, phase by phase. Where a phase fails, the user is asked to try again, and the sequence goes on
 * at that phase: what has been loaded before stays.
 */
export abstract class StartupCommand extends SequenceCommand {
  /** Where start-up has stopped, also for the next command that takes it up. */
  private static failedPhase = "";

  raiseAlert!: RaiseAlert;

  static override inject(): Injects<StartupCommand> {
    return { raiseAlert: RaiseAlert };
  }

  protected override get firstPhase(): number {
    return Math.max(0, this.sequence.indexOf(StartupCommand.failedPhase));
  }

  protected override sequenceCompleted(): void {
    HttpLoader.forgetAhead();
    StartupCommand.failedPhase = "";
    super.sequenceCompleted();
  }

  protected override sequenceFailed(phase: string, error: ServiceError): void {
    HttpLoader.forgetAhead(true); // else the next phases would fail by what has failed along with this one
    StartupCommand.failedPhase = phase;
    super.sequenceFailed(phase, error);
    this.raiseAlert.dispatch(
      new Alert(Alert.NO_CONNECTION, {
        actions: [{ title: "Retry", type: AlertActionType.Retry }],
        actioned: (alert) => {
          alert.close?.();
          if (this.answer?.reopen()) this.execute();
        },
        needsAnswer: true,
      }),
    );
  }
}
