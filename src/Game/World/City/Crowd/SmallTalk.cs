namespace Korrin.World;

/// What people in the street say. One speaks at a time, and not everybody has something to say.
public sealed class SmallTalk(CityCrowdConfiguration configuration, IUiHintService hints)
{
    private const float Pause = 3.5f; // seconds
    private static readonly Vector3 OverHead = Vector3.Up * 2.2f;

    private readonly Random _dice = new();
    private double _next;

    public bool TrySay(Transform speaker, IReadOnlyList<LocalizationId> messages)
    {
        if (Clock.Now < _next || messages.Count == 0 || _dice.NextSingle() > configuration.FireMessageChance) return false;
        _next = Clock.Now + Pause;
        hints.ShowBubbleMessage(speaker, messages[_dice.Next(messages.Count)], configuration.MessageVisibilityDuration, OverHead);
        return true;
    }
}
