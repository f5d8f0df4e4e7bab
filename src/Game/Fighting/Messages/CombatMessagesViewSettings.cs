namespace Korrin.Session;

/// The combat texts: which types are shown, where they start, and how each looks for each team.
public sealed class CombatMessagesViewSettings : Asset
{
    public HumanBone SpawnLabelOnUnitBone { get; init; } = HumanBone.Chest;
    public CombatMessageType AvailableTypes { get; init; } =
        CombatMessageType.Damage
        | CombatMessageType.CriticalDamage
        | CombatMessageType.Block
        | CombatMessageType.Miss
        | CombatMessageType.Absorb;
    public CombatMessageTypeDecoder TypesDecoder { get; init; } = new();

    /// How a text grows, moves and rolls: each curve runs over the share of its life.
    public Curve SizeCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve MoveCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve RotateCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public MessageViewSettings DefaultSettings { get; init; } = new();
    public IReadOnlyList<MessageLook> Looks { get; init; } = [];

    public bool IsMessageTypeAllowed(CombatMessageType type) => (type & ~AvailableTypes) == 0;

    /// The look of a text of this type over a unit of this team; null for types that are not shown.
    public MessageViewInfo? GetViewSettings(MessageViewCondition condition) =>
        IsMessageTypeAllowed(condition.CombatMessageType) ? FindViewInfo(condition) : null;

    public MessageViewInfo FindViewInfo(MessageViewCondition condition)
    {
        var settings = DefaultSettings;
        foreach (var look in Looks)
            if (look.Condition == condition)
                settings = look.Settings;
        return new(settings, SizeCurve, MoveCurve, RotateCurve);
    }
}

public sealed record MessageLook(MessageViewCondition Condition, MessageViewSettings Settings);
