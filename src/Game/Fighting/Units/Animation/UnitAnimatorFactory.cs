/*
 * Copies a skin's template under the unit's root and prepares the animator on it, with a bare skin
 * as the fallback.
 */
namespace Korrin.Units.Animation;

public sealed class UnitAnimatorFactory(Container container) : IUnitAnimatorFactory
{
    private const string BareSkin = "Skins/Humanoid";

    public IUnitAnimator CreateUnitAnimator(Skin? skinSettings, Transform unitRoot, CharacterSkinId? characterSkinId)
    {
        if (skinSettings?.Template is not { } template)
        {
            Log.Error($"{unitRoot.Path} has no skin to wear.", unitRoot);
            template = Assets.Load<SceneObject>(BareSkin);
        }
        // The copy must hang below unitRoot, because the animator looks for its unit among its
        // parents.
        var animator = template.Copy(Place.Origin, unitRoot, container).Get<IUnitAnimator>();
        animator.SelectSkin(skinSettings?.SkinIndex ?? -1, skinSettings is { HasSkinnedVfx: true }, characterSkinId);
        animator.SkinTransform!.LocalPlace = Place.Origin;
        return animator;
    }
}
