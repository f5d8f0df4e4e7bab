/*
 * Lets an interaction play a cutscene, complete a puzzle or reduce the action buttons to one. The
 * cutscene is a lasting action whose task ends after the playback, while the other two do their
 * work within Invoke. Each action gets its settings from the config record declared before it.
 */
using Korrin.UI;

namespace Korrin.World;

public sealed record PlayCutsceneActionConfig(ICutscene Cutscene) : IInteractableActionConfig;

public sealed class PlayCutsceneAction(PlayCutsceneActionConfig config, ICutsceneManager cutsceneManager, IWindowProvider windowProvider)
    : LastingInteractableAction
{
    /// Plays the cutscene. The player cannot move meanwhile and sees nothing else.
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        // This action is the key of the hold, so Release must be given the same object. Without an
        // influencer no input is held, but the cutscene plays all the same.
        influencer?.Input.Hold(this);
        MissionScreensUtility.SetActive(windowProvider, false);
        try
        {
            await cutsceneManager.PrepareAndPlayCutscene(config.Cutscene, cancellationToken);
        }
        finally
        {
            // Runs after a cancelled or failed cutscene too, so the player gets screens and input
            // back. The exception still reaches the caller.
            MissionScreensUtility.SetActive(windowProvider, true);
            influencer?.Input.Release(this);
        }
    }
}

/// Marks a puzzle as solved, without the player.
public sealed record ForceCompleteWorldPuzzleActionConfig(WorldPuzzleId WorldPuzzleId) : IInteractableActionConfig;

public sealed class ForceCompleteWorldPuzzleAction(ForceCompleteWorldPuzzleActionConfig config, IWorldPuzzleProvider puzzles)
    : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        if (!puzzles.TryGet(config.WorldPuzzleId, out var puzzle))
            DevLogs.LogError($"World puzzle with id ({config.WorldPuzzleId}) not found");
        // The puzzle's controller must implement IForceCompletableWorldPuzzleController; for any
        // other, an error is logged and nothing is completed.
        if (puzzle is IForceCompletableWorldPuzzleController completable)
            completable.ForceComplete();
        else
            DevLogs.LogError($"World puzzle with id ({config.WorldPuzzleId}) does not support force complete");
    }
}

/// Shows only the button of one skill.
public sealed record SingleActionButtonActionConfig(bool Enable, string SkillFamily = "") : IInteractableActionConfig;

public sealed class SingleActionButtonAction(SingleActionButtonActionConfig config, IPopupProvider popupProvider)
    : InstantInteractableAction,
        ITakes
{
    public Takeable What => Takeable.Buttons;
    /// <summary>
    /// An action with Enable false gives the buttons back instead of taking them, so this is true
    /// just for that one.
    /// </summary>
    public bool Returns => !config.Enable;

    /// <summary>
    /// Switches the single button off whatever Enable says, so it is not simply the opposite of
    /// Invoke.
    /// </summary>
    public void Revert() => Set(false);

    protected override void Invoke(IInteractable interactable, IUnit? influencer) => Set(config.Enable);

    private void Set(bool isOn) => popupProvider.Get<InputPopupViewModel>(asSingle: true).SetSingleActionButton(isOn, config.SkillFamily);
}
