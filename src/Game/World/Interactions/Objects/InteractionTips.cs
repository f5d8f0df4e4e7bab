namespace Korrin.World;

/// What a thing asks for.
public enum InteractionTipType
{
    AttackSkill,
    LevaraSkill,
    RepellaSkill,
    ScindraSkill,
    AttiraSkill,
    NightRequired,
    FirefliesRequired,
}

public sealed record InteractionTipEntryConfig
{
    public InteractionTipType Type { get; init; }
    public required Sprite Sprite { get; init; }
}

public interface IInteractionTipConfigurations
{
    Sprite GetSprite(InteractionTipType tip);
}

public sealed class InteractionTipConfigurations : Asset, IInteractionTipConfigurations
{
    /// The picture of what has none of its own.
    public required InteractionTipEntryConfig DefaultConfig { get; init; }
    public IReadOnlyList<InteractionTipEntryConfig> Entries { get; init; } = [];

    public Sprite GetSprite(InteractionTipType tip) => (Entries.FirstOrDefault(entry => entry.Type == tip) ?? DefaultConfig).Sprite;
}

/// A small sign beside a thing that says what it needs. It looks at whoever looks, and is gone while the player watches a scene or a talk.
public sealed class SpriteInteractionTipController : SceneComponent
{
    private const float Haste = 20; // of the way to its thing, a second

    private IInteractionTipConfigurations? _configurations;
    private Transform? _parent;
    private Vector3 _parentOffset;
    private Vector3 _size;
    private IPlayerProvider? _player;
    private WatchedScenes? _watched;

    /// The sign stays upright.
    public bool LockYRotation { get; init; } = true;
    public required Billboard Sprite { get; init; }
    public InteractionTipType Tip { get; set; }

    /// The words below the picture; none: it says enough.
    public LocalizedLabel? Text { get; init; }

    /// What the thing waits for. The words name it to a hero who knows it, and tell others what they lack.
    public ActiveSkillModel? Spell { get; init; }

    /// The sign asks to hold the button instead of pressing it.
    public bool IsHold { get; init; }

    /// The sign trails its thing instead of sitting on it.
    public bool DetachFromParent { get; init; }

    public void Construct(IInteractionTipConfigurations configurations, IPlayerProvider player, WatchedScenes watched)
    {
        _configurations = configurations;
        _player = player;
        _watched = watched;
        UpdateTipSprite(Tip);
    }

    public void UpdateTipSprite(InteractionTipType tipType)
    {
        Tip = tipType;
        if (_configurations is not null)
            Sprite.Sprite = _configurations.GetSprite(tipType);
    }

    protected override void OnStarted()
    {
        Text?.SceneObject.IsActive = true;
        Say();
        _size = Transform.LocalScale;
        if (!DetachFromParent || Transform.Parent is not { } parent)
            return;
        _parent = parent;
        _parentOffset = Transform.Position - parent.Position;
        Transform.AttachTo(null);
        _size = Transform.LocalScale;
    }

    protected override void OnLateFrame()
    {
        Say();
        if (DetachFromParent && _parent is { } parent)
        {
            if (!parent.IsAlive)
            {
                SceneObject.Destroy();
                return;
            }
            Transform.Position = Vector3.Lerp(Transform.Position, parent.Position + _parentOffset, (Clock.Delta * Haste).Clamped01);
        }
        Transform.LocalScale = _size * WorldSpaceIndicator.SizeAt(Transform.Position);
        foreach (var part in Transform.Children)
            part.SceneObject.IsActive = _watched is not { IsWatching: true };
        if (Graphics.MainCamera is not { } camera)
            return;
        var way = camera.Transform.Position - Transform.Position;
        // The sign's forward leads away from the eye, because its face is its back.
        Transform.Rotation = Quaternion.Look(-(LockYRotation ? way.Flat : way));
    }

    private void Say()
    {
        if (Text is null)
            return;
        var isKnown = Spell is not null && _player?.Unit?.CombatManager.ActiveSkills?.Has(Spell) == true;
        var term =
            isKnown ? $"skill/{Spell!.Key}"
            : IsHold ? "tip/Hold"
            : "tip/Use";
        if (Text.Term != term)
            Text.Term = term;
    }
}
