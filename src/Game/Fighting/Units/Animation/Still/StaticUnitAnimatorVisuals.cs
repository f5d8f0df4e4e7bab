using R3;

namespace Korrin.Units.Animation;

/// A static object is either visible or hidden.
internal sealed class StaticUnitAnimatorVisuals(StaticUnitAnimator owner) : IUnitAnimatorVisuals
{
    private readonly ReactiveProperty<bool> _invisible = new(false);

    internal bool IsInvisible
    {
        set => _invisible.Value = value;
    }

    public DangerIndicator? DangerIndicator => null;
    public IWingsSuit? Wings => null;
    public ILimbThrustersSystem? LimbThrusters => null;
    public SkinnedRenderer? SelectedSkin => null;
    public IReadOnlyList<SkinnedRenderer> SelectedSkinMeshes => [];
    public ReadOnlyReactiveProperty<bool> Invisible => _invisible;
    public IReadOnlyList<AvatarElementContainer> ElementContainers => [];
    public Color GhostColor => Color.White;

    public IUnitIK? GetOrCreateIk() => null;

    public Renderer[] FindActiveRenderers() => owner.ActiveRenderers;

    public void ApplyVisibility(IReadOnlyList<Renderer>? renderers, bool isVisible)
    {
        IsInvisible = !isVisible;
        foreach (var renderer in renderers ?? [])
            if (renderer.IsAlive)
                renderer.IsOn = isVisible;
    }

    public void ApplyGhost(IReadOnlyList<Renderer>? renderers, bool isGhost) { }

    public void SelectSkin(int skinSettingsSkinIndex) { }

    public void SetElementEnabled(AvatarMeshElement type, bool isEnabled) { }

    public AvatarElementContainer? GetElementContainer(AvatarMeshElement elementType) => null;

    public void SetThreat(float amount) { }

    public void SetOutline(bool isEnabled, float duration) { }

    public void SetSeeThrough(SeeThroughMode mode) { }

    public void EnableFresnel(float fresnelStrength, float fresnelPower, Color fresnelColor, float activationDuration) { }

    public void DisableFresnel(float fadeOutDuration) { }

    public void EnableOverlay(float overlayStrength, float overlayBlending, Color overlayColor, float activationDuration) { }

    public void DisableOverlay(float fadeOutDuration) { }

    public void Flash(Color color, float strength, float seconds) { }
}
