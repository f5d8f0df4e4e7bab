/*
 * Shows a companion's greeting or random dialogues as speech bubbles. The two Try methods check at
 * once whether something can be said and return without waiting for it to be shown; `Play` then
 * enters the gate, shows line after line and sets the earliest time of the next random dialogue.
 */
namespace Korrin.Units;

public interface ICompanionDialogueService
{
    void SetConfig(CompanionDialoguesConfig config);
    bool TryPlayInitialDialogue();
    bool TryPlayRandomDialogue();
}

/// Plays the dialogues of one companion, one at a time. It waits for its turn among the companions, and stays silent during cutscenes and
/// conversations.
public sealed class CompanionDialogueService(
    IUnit companion,
    IUiHintService uiHintService,
    IPlayerProvider playerProvider,
    TaskGate speakingTurn,
    HashSet<LocalizationId> saidOnArrival
) : ICompanionDialogueService
{
    private CompanionDialoguesConfig _config = new();
    private double _nextRandomTime;
    private bool _hasGreeted;
    /// <summary>
    /// True from the start of `Play` to its end, including the wait for the turn, so that this
    /// companion cannot queue a second dialogue.
    /// </summary>
    private bool _isTalking;

    private bool CanTalk => _config.IsActive && !_isTalking && IsPlayerFree;

    private bool IsPlayerFree =>
        playerProvider is { IsUnitExist: true, Unit: { } player }
        && !player.HasAttribute(UnitAttributesUtility.CinematicPlaying)
        && !player.HasAttribute(UnitAttributesUtility.Talking);

    public void SetConfig(CompanionDialoguesConfig config) => _config = config;

    public bool TryPlayInitialDialogue()
    {
        if (_hasGreeted || !CanTalk || _config.InitialDialogue is not { Lines.Count: > 0 } greeting)
            return false;
        // Set before the lines are filtered, so a greeting of which nothing is left to say is not
        // tried again.
        _hasGreeted = true;
        // `Add` returns false for a message that was already said, which ends the greeting there.
        // With lines A, B and C and B already said, only A is shown, and C is not marked as said.
        Dialogue unsaid = new() { Lines = [.. greeting.Lines.TakeWhile(line => saidOnArrival.Add(line.Message))] };
        if (unsaid.Lines.Count == 0)
            return false;
        Play(unsaid, pause: Vector2.Zero).Forget();
        return true;
    }

    public bool TryPlayRandomDialogue()
    {
        if (Clock.Now < _nextRandomTime || _config.RandomDialogueSet.Count == 0 || !CanTalk)
            return false;
        var dialogue = _config.RandomDialogueSet[RandomServiceProvider.GetDefault().Range(0, _config.RandomDialogueSet.Count)];
        // An empty dialogue leaves the next time unchanged, so the following call may draw again
        // at once.
        if (dialogue.Lines.Count == 0)
            return false;
        Play(dialogue, _config.DelayBetweenRandomDialogues).Forget();
        return true;
    }

    /// The pause, least and most, is the time until the next random dialogue.
    private async Task Play(Dialogue dialogue, Vector2 pause)
    {
        _isTalking = true;
        try
        {
            using var turn = await speakingTurn.Enter();
            if (!IsPlayerFree)
                return; // a conversation has begun meanwhile
            foreach (var line in dialogue.Lines)
            {
                var speaker = line.IsPlayerResponse ? playerProvider.Unit : companion;
                // The dialogue ends when the companion has left.
                if (!companion.IsExist || speaker is not { IsExist: true })
                    return;
                await uiHintService.ShowBubbleMessageAsync(
                    speaker.Body.Transform,
                    line.Message,
                    line.Duration,
                    _config.BubbleOffset,
                    companion.Body.Transform.Gone,
                    isChat: !line.IsPlayerResponse
                );
            }
        }
        finally
        {
            // Runs after an early return or an exception too; otherwise the companion would stay
            // silent for good. The pause counts from here: an end at 100 with a pause of 20 to 40
            // gives a time from 120 to 140.
            _isTalking = false;
            _nextRandomTime = Clock.Now + RandomUtility.GetRandom(pause);
        }
    }
}
