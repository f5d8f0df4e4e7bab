/*
 * Plays a companion's dialogues as speech bubbles: one greeting, and random dialogues with a pause
 * between them. The TryPlay methods check the conditions, start Play without awaiting it, and
 * return true only when a dialogue has begun. Play shares _isTalking and _nextRandomTime with
 * those checks, so a running dialogue refuses both kinds.
 */
namespace Korrin.Units;

public interface ICompanionDialogueService
{
    bool TryPlayInitialDialogue();
    bool TryPlayRandomDialogue();
}

/// Lets one companion talk, one dialogue at a time, and never into a film.
public sealed class CompanionDialogueService(IUnit companion, CompanionDialoguesConfig config, IUiHintService uiHintService, IPlayerProvider playerProvider) : ICompanionDialogueService
{
    private bool _hasGreeted, _isTalking;
    /// Those who come together do not talk together.
    private double _nextRandomTime = Clock.Now + RandomUtility.GetRandom(config.DelayBetweenRandomDialogues);

    private bool CanTalk => config.IsActive && !_isTalking && playerProvider is { IsUnitExist: true, Unit: { } player } && !player.HasAttribute(UnitAttributesUtility.CinematicPlaying);

    public bool TryPlayInitialDialogue()
    {
        if (_hasGreeted || !CanTalk || config.InitialDialogue is not { Lines.Count: > 0 } greeting) return false;
        // Set only once a greeting really starts, so a refused call can be repeated later.
        _hasGreeted = true;
        Play(greeting).Forget();
        return true;
    }

    public bool TryPlayRandomDialogue()
    {
        if (Clock.Now < _nextRandomTime || config.RandomDialogueSet.Count == 0 || !CanTalk) return false;
        var dialogue = config.RandomDialogueSet[RandomServiceProvider.GetDefault().Range(0, config.RandomDialogueSet.Count)];
        if (dialogue.Lines.Count == 0) return false;
        Play(dialogue).Forget();
        return true;
    }

    private async Task Play(Dialogue dialogue)
    {
        // Runs before the first await, so the flag is already up when TryPlay returns to its
        // caller.
        _isTalking = true;
        try
        {
            foreach (var line in dialogue.Lines)
            {
                var speaker = line.IsPlayerResponse ? playerProvider.Unit : companion;
                if (speaker is not { IsExist: true }) return;
                await uiHintService.ShowBubbleMessageAsync(speaker.Body.Transform, line.Message, line.Duration, config.BubbleOffset);
            }
        }
        finally
        {
            // Reached also when a speaker is gone or a bubble throws. The pause counts from the
            // end of the talk, and a greeting renews it too.
            _isTalking = false;
            _nextRandomTime = Clock.Now + RandomUtility.GetRandom(config.DelayBetweenRandomDialogues);
        }
    }
}
