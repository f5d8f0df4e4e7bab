using District = Art.City.District;

namespace Korrin.World;

/// The lines of people in the street. Only one person speaks at a time, never out of sight or during a scene, and not everybody has a line.
public sealed class SmallTalk(CityCrowdConfiguration configuration, IUiHintService hints, IWorldAreaStorage areas, WatchedScenes watched)
{
    private const float Pause = 3.5f; // seconds

    /// The share of the picture at each side in which nobody starts to speak.
    private const float Margin = 0.1f;
    private static readonly Vector3 OverHead = Vector3.Up * 2.2f;

    private readonly Random _dice = new();
    private readonly Dictionary<IReadOnlyList<LocalizationId>, int> _said = [];
    private double _next;

    /// Greets the hero with a line about the present area or the district.
    public bool TryGreet(Transform speaker, District district, CityCrowdConfiguration own)
    {
        if (
            areas.TryGetArea(speaker.Position, out var area)
            && configuration.AreaMessages.TryGetValue(area.Id.ToString()!, out var here)
            && _dice.Next(2) == 0
        )
            return TrySay(speaker, here, own);
        return configuration.GreetingMessages.TryGetValue(district, out var messages) && TrySay(speaker, messages, own);
    }

    /// Says the next of these lines. `own` sets how often this person speaks, and for how long the line stays.
    public bool TrySay(Transform speaker, IReadOnlyList<LocalizationId> messages, CityCrowdConfiguration own)
    {
        if (Clock.Now < _next || watched.IsWatching || messages.Count == 0 || _dice.NextSingle() > own.FireMessageChance)
            return false;
        if (Graphics.MainCamera?.ToView(speaker.Position + OverHead) is not { X: > Margin and < 1 - Margin, Y: > 0 and < 1, Z: > 0 })
            return false;
        _next = Clock.Now + Pause;
        // The lines are used in turn, so that none is repeated before all others were said.
        var next = _said[messages] = (_said.TryGetValue(messages, out var last) ? last + 1 : _dice.Next(messages.Count)) % messages.Count;
        hints.ShowSmallTalk(speaker, messages[next], own.MessageVisibilityDuration, OverHead);
        return true;
    }
}
