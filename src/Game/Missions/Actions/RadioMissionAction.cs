/*
 * Turns the configured author, message and show time into one signal.
 */
namespace Korrin.Missions;

/// Shows a radio message from a character.
public sealed record RadioMissionActionConfig : AbstractMissionActionConfig
{
    public required LocalizationId Message { get; init; }
    public LocalizationId Author { get; init; } = new("radio/Otti");

    /// Seconds.
    public float ShowTime { get; init; } = 8;
    public override string Name => $"{Author}: {Message}";
}

public sealed class RadioMissionAction(RadioMissionActionConfig config, ISignalObserver signals) : MissionAction
{
    /// <summary>
    /// Invoke does not wait for ShowTime to pass, so what follows may begin while the message is
    /// shown.
    /// </summary>
    protected override void Invoke() => signals.Fire(new WalkieTalkieMessageSignal(config.Author, config.Message, config.ShowTime));
}
