namespace Korrin.Units;

/// Marks a unit or an object on which spells work.
public sealed class InteractiveTarget : SceneComponent
{
    private static readonly List<InteractiveTarget> Working = [];

    private AbstractUnit? _unit;

    /// All active targets.
    public static IReadOnlyList<InteractiveTarget> All => Working;

    public bool IsMovable { get; init; } = true;

    /// The marked unit; null for an object.
    public AbstractUnit? UnitTarget => _unit ??= Find<AbstractUnit>(In.Parents);
    public SceneObject? EnvironmentTarget => UnitTarget is null ? SceneObject : null;

    public void SetOutline(bool isShown)
    {
        if (!SceneObject.IsAlive)
            return;
        if (UnitTarget is { } unit)
            unit.Animator.Visuals.SetOutline(isShown, 0);
        else if (Find<Highlight>() is { } mark)
            mark.Outline = isShown ? 1 : 0;
    }

    protected override void OnEnabled() => Working.Add(this);

    protected override void OnDisabled() => Working.Remove(this);
}
