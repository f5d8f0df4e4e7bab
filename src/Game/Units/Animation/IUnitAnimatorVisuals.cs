namespace Korrin.Units.Animation;

/// What can be seen of a unit.
public interface IUnitAnimatorVisuals
{
    IReadOnlyList<Renderer> SelectedSkinMeshes { get; }
    IWingsSuit? Wings { get; }
    AvatarElementContainer? GetElementContainer(AvatarMeshElement elementType);
    void SetElementEnabled(AvatarMeshElement type, bool isEnabled);
    IUnitIK GetOrCreateIk();
}
