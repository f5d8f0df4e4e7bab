namespace Korrin.Units.Animation;

/// A part of a skin that animations switch on and off.
public interface IAnimatorChildsSettings
{
    AnimatorEventId EnableKeyId { get; }
    AnimatorEventId DisableKeyId { get; }
    void Enable(IUnit? unit);
    void Disable(IUnit? unit);
}
