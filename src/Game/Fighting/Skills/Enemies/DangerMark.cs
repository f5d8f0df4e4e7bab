namespace Korrin.Units.CoreUnit.Skills;

/// A marker on the ground that announces damage. Its edge shows the range, and it fills until the damage happens.
public sealed class DangerMark(EffectsPoolsManger effects)
{
    public static readonly EffectId Usual = new("landingMark");
    private const float AboveGround = 0.06f;

    private readonly CoroutineContainer _announcement = new();
    private EffectPoolableElement? _mark;

    /// Size: metres from edge to edge. Seconds: the time until the damage.
    public void Show(EffectId? effect, Vector3 place, float size, float seconds, Quaternion? turn = null) =>
        Show(effect, place, new Vector3(size), seconds, turn);

    public void Show(EffectId? effect, Vector3 place, Vector3 size, float seconds, Quaternion? turn)
    {
        Hide();
        _mark = effects.RetrieveElement<EffectPoolableElement>(effect);
        if (_mark is null)
            return;
        _mark.Transform.Place = new(place + Vector3.Up * AboveGround, turn ?? Quaternion.Identity);
        _mark.Transform.LocalScale = size;
        Fill(seconds);
    }

    /// Fills the marker from the beginning.
    public void Fill(float seconds)
    {
        foreach (var part in _mark?.FindAll<EffectPulse>(In.AllChildren) ?? [])
            if (part.IsTimedFromOutside)
                part.Play(seconds);
    }

    public void MoveTo(Vector3 place) => _mark?.Transform.Position = place + Vector3.Up * AboveGround;

    /// Shows the marker of an attack during the unit's wind-up.
    public void Announce(IUnit unit, DamageObject blow, AnimatorTriggerInfo animation, EffectId effect)
    {
        var seconds = unit.Animator.Driver.GetDuration(animation) - unit.Animator.Driver.GetDurationAfterHit(animation);
        Show(
            effect,
            unit.Body.Position + unit.Body.Forward * blow.Collider.ForwardOffset,
            blow.Collider.Size,
            seconds,
            unit.Body.Transform.Rotation
        );
        _announcement.Start(HideAfter(seconds));
    }

    public void Hide()
    {
        _announcement.Stop();
        _mark?.ReturnElement();
        _mark = null;
    }

    private Routine HideAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Hide();
    }
}
