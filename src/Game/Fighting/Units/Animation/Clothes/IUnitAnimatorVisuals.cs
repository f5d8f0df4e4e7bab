using R3;

namespace Korrin.Units.Animation;

/// The visible parts of a unit.
public interface IUnitAnimatorVisuals
{
    DangerIndicator? DangerIndicator { get; }
    IWingsSuit? Wings { get; }
    ILimbThrustersSystem? LimbThrusters { get; }
    SkinnedRenderer? SelectedSkin { get; }

    /// The meshes of the shown variant, the finest first.
    IReadOnlyList<SkinnedRenderer> SelectedSkinMeshes { get; }
    ReadOnlyReactiveProperty<bool> Invisible { get; }
    IReadOnlyList<AvatarElementContainer> ElementContainers { get; }
    Color GhostColor { get; }

    /// The inverse kinematics; null for static objects.
    IUnitIK? GetOrCreateIk();
    Renderer[] FindActiveRenderers();
    void ApplyVisibility(IReadOnlyList<Renderer>? renderers, bool isVisible);
    void ApplyGhost(IReadOnlyList<Renderer>? renderers, bool isGhost);
    void SelectSkin(int skinSettingsSkinIndex);
    void SetElementEnabled(AvatarMeshElement type, bool isEnabled);
    AvatarElementContainer? GetElementContainer(AvatarMeshElement elementType);

    /// Shows the progress of the next attack, from 0 to 1.
    void SetThreat(float amount);
    void SetOutline(bool isEnabled, float duration);
    void SetSeeThrough(SeeThroughMode mode);
    void EnableFresnel(float fresnelStrength, float fresnelPower, Color fresnelColor, float activationDuration);
    void DisableFresnel(float fadeOutDuration);
    void EnableOverlay(float overlayStrength, float overlayBlending, Color overlayColor, float activationDuration);
    void DisableOverlay(float fadeOutDuration);

    /// Lights the body up for a moment. An overlay that lasts stays as it is.
    void Flash(Color color, float strength, float seconds);
}
