namespace Korrin.Units.Animation;

/// Puts skins on units.
public interface IUnitAnimatorFactory
{
    IUnitAnimator CreateUnitAnimator(Skin? skinSettings, Transform unitRoot, CharacterSkinId? characterSkinId);
}
