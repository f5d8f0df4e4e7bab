namespace Korrin.Units.CoreUnit.Combat;

public sealed class PoisonHitReactionData : UnitReactionData
{
    /// Seconds.
    public float Duration { get; init; }
    public Color Color { get; init; }
}

/// Changes the unit's colour for a while.
public sealed class PoisonHitReaction(IUnit unit) : UnitReaction<PoisonHitReactionData>(unit)
{
    /// The share of the colour that glows. On dark clothes the tint alone would not be visible.
    private const float Glow = 0.3f;
    private static readonly NameId MainColor = "_MainColor";
    private static readonly NameId GlowColor = "Glow";

    private bool _isTinted;

    public override bool LeavesFree => true;

    protected override void Start() => Run(CoroutineExtention.StartLerp(Data.Duration, share => Tint(ColorAt(share)), Complete));

    protected override void StopRoutine()
    {
        base.StopRoutine();
        if (_isTinted)
            Tint(Color.White);
        _isTinted = false;
    }

    /// The colour at a share of the time. It moves half way to the colour of the poison, jumps to that colour, and moves half way back.
    private Color ColorAt(float share) =>
        share < 0.5f ? Color.Blend(Color.White, Data.Color, share) : Color.Blend(Data.Color, Color.White, share - 0.5f);

    private void Tint(Color color)
    {
        if (!Unit.IsExist || Unit.Animator is not { IsExist: true } animator)
            return;
        var glow = Color.Blend(Color.Black, Data.Color, Glow * (1 - MathF.Min(color.R, MathF.Min(color.G, color.B))));
        foreach (var mesh in animator.Visuals.SelectedSkinMeshes)
        {
            mesh.Overrides.Set(MainColor, color);
            mesh.Overrides.Set(GlowColor, glow);
        }
        _isTinted = true;
    }
}
