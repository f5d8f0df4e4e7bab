namespace Korrin.Units.CoreUnit.Combat;

/// A weapon in the world or in a hand.
public class WeaponController : SceneComponent
{
    public WeaponPreset? Preset { get; init; }
    /// Where shots leave it; its own place when left out.
    public Transform? MuzzleFlashPosition { get; init; }

    /// Flash and bang.
    public virtual void ShootEffects()
    {
        if (Preset is null) return;
        var muzzle = MuzzleFlashPosition ?? Transform;
        PoolsManager.Instance?.RetrieveElement<ProgressivePoolObject, Place>(Preset.MuzzleFlashId, muzzle.Place, static (flash, place) => flash.Transform.Place = place);
        GlobalAudioPlayer.PlaySFXAtPosition(Preset.ShootSound, muzzle.Position);
    }
}
