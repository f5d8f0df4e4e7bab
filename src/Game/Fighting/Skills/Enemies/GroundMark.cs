namespace Korrin.Units.CoreUnit.Skills;

/// A ring on the ground where something will hurt. It fills until it does.
public sealed class GroundMark(EffectsPoolsManger effects)
{
    public static readonly EffectId Usual = new("landingMark");
    private const float AboveGround = 0.06f;
    private const string FillingName = "Filling";

    private readonly CoroutineContainer _announcement = new();
    private EffectPoolableElement? _mark;
    private Transform? _filling;

    /// Metres from edge to edge.
    public void Show(EffectId? effect, Vector3 place, float size)
    {
        Hide();
        _mark = effects.RetrieveElement<EffectPoolableElement>(effect);
        if (_mark is null) return;
        _mark.Transform.Position = place + Vector3.Up * AboveGround;
        _mark.Transform.LocalScale = new(size);
        _filling = _mark.Transform.FindChild(FillingName);
        Fill(0);
    }

    public void Fill(float share) => _filling?.LocalScale = new(share);

    /// For a blow that the unit winds up for now.
    public void Announce(IUnit unit, DamageObject blow, AnimatorTriggerInfo animation)
    {
        Show(Usual, unit.Body.Position + unit.Body.Forward * blow.Collider.ForwardOffset, blow.Collider.Size);
        var seconds = unit.Animator.Driver.GetDuration(animation) - unit.Animator.Driver.GetDurationAfterHit(animation);
        _announcement.Start(CoroutineExtention.StartLerp(seconds, Fill, Hide));
    }

    public void Hide()
    {
        _announcement.Stop();
        _mark?.ReturnElement();
        (_mark, _filling) = (null, null);
    }
}
