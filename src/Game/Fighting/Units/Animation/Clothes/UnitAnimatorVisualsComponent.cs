/*
 * Controls how a unit's body is seen. SelectSkin picks one variant and collects its meshes, and
 * the Apply methods change the renderers that the caller passes in, usually gathered beforehand
 * with FindActiveRenderers. Outline, glow, tint and flash go through one Highlight and fade by
 * tweens. Outline, glow and tint also set a flag each, from which SetSeeThrough works out whether
 * the shape shows through walls, so it must run again after a flag changes.
 */
using Newtonsoft.Json;
using R3;

namespace Korrin.Units.Animation;

/// Chooses the visible body and its state: normal, transparent, marked or hidden.
public sealed class UnitAnimatorVisualsComponent : SceneComponent, IUnitAnimatorVisuals
{
    private const string DangerSigns = "Skins/Danger";
    private static readonly NameId BaseColor = "Color";
    private static readonly NameId Opacity = "Opacity";

    private readonly ReactiveProperty<bool> _invisible = new(false);
    private readonly List<SkinnedRenderer> _selectedSkinMeshes = [];
    private readonly List<Renderer> _found = [];
    /// <summary>
    /// These three flags hold what was last asked for, not what a running fade shows at the moment.
    /// </summary>
    private bool _outlineEnabled;
    private bool _glowEnabled;
    private bool _tintEnabled;
    private SeeThroughMode _seeThrough = SeeThroughMode.Never;

    /// Created when the unit is first threatened.
    public DangerIndicator? DangerIndicator { get; set; }

    /// The bodies by the number of the skin, each with its coarser levels of detail below.
    public IReadOnlyList<SkinnedRenderer> SkinVariants { get; init; } = [];
    public IReadOnlyList<SkinnedRenderer> SkinLOD1Variants { get; init; } = [];
    public IReadOnlyList<SkinnedRenderer> SkinLOD2Variants { get; init; } = [];
    public IReadOnlyList<AvatarElementContainer> ElementContainers { get; init; } = [];

    /// The tint of an invisible unit that is still shown as a ghost. The alpha is its opacity.
    public Color GhostColor { get; init; } = new(0.1f, 0.1f, 0.1f, 0.1f);

    [JsonIgnore]
    public IWingsSuit? Wings => field ??= Find<WingsSuit>();

    [JsonIgnore]
    public ILimbThrustersSystem? LimbThrusters => field ??= Find<LimbThrustersSystem>();

    [JsonIgnore]
    public ReadOnlyReactiveProperty<bool> Invisible => _invisible;

    /// <summary>
    /// Looked up until found, then kept. While there is none, the outline, glow, tint and flash
    /// methods return without setting anything.
    /// </summary>
    [JsonIgnore]
    private Highlight? Highlight => field ??= Find<Highlight>();

    [JsonIgnore]
    public SkinnedRenderer? SelectedSkin
    {
        // Searches again whenever the kept renderer is missing or no longer alive. With a Figure
        // the search stays on this object; without one it takes in the children.
        get
        {
            // An object that the body carries may be ready before the body itself.
            if (!field.IsAlive)
                field = Find<SkinnedRenderer>(Find<Visuals.Figure>() is null ? In.Children : In.Object);
            return field;
        }
        private set;
    }

    /// Bodies created by code have no skin variants. Their meshes are the levels of detail of one body.
    public IReadOnlyList<SkinnedRenderer> SelectedSkinMeshes
    {
        get
        {
            // Fills the list on the first read that finds a body. With variants it stays empty
            // until SelectSkin fills it.
            if (_selectedSkinMeshes.Count == 0 && SkinVariants.Count == 0 && SelectedSkin is { } skin)
                skin.FindAll(In.Object, _selectedSkinMeshes);
            // This is the live list, which the next SelectSkin clears and refills.
            return _selectedSkinMeshes;
        }
    }

    public IUnitIK GetOrCreateIk() => GetOrAdd<UnitIK>();

    public Renderer[] FindActiveRenderers()
    {
        FindAll(In.Children, _found);
        // The test is on the object, not on IsOn, so renderers that ApplyVisibility switched off
        // are still returned and can be switched on again.
        _found.RemoveAll(static renderer => renderer is ParticleEffect || !renderer.SceneObject.IsActiveInScene);
        // The list is reused by the next call, so the caller gets an array of its own.
        return [.. _found];
    }

    public void ApplyVisibility(IReadOnlyList<Renderer>? renderers, bool isVisible)
    {
        // Set even when there are no renderers, and before they switch, so subscribers to
        // Invisible hear of the change first.
        _invisible.Value = !isVisible;
        foreach (var renderer in renderers ?? [])
            if (renderer.IsAlive)
                renderer.IsOn = isVisible;
    }

    public void ApplyGhost(IReadOnlyList<Renderer>? renderers, bool isGhost)
    {
        // The alpha of GhostColor goes into the opacity alone: the default gives the colour (0.1,
        // 0.1, 0.1, 1) and opacity 0.1. Going back sets white and 1.
        var (color, opacity) = isGhost ? (GhostColor with { A = 1 }, GhostColor.A) : (Color.White, 1);
        foreach (var renderer in renderers ?? [])
        {
            if (!renderer.IsAlive)
                continue;
            renderer.Overrides.Set(BaseColor, color);
            renderer.Overrides.Set(Opacity, opacity);
            renderer.CastsShadow = !isGhost;
        }
    }

    public void SelectSkin(int skinSettingsSkinIndex)
    {
        // A negative index, such as the default of Skin.SkinIndex, or a body without variants
        // leaves everything as it is.
        if (skinSettingsSkinIndex < 0 || SkinVariants.Count == 0)
            return;
        _selectedSkinMeshes.Clear();
        if (skinSettingsSkinIndex < SkinVariants.Count)
            SelectedSkin = SkinVariants[skinSettingsSkinIndex];
        // The order of these calls puts the finest mesh first in SelectedSkinMeshes.
        Show(SkinVariants);
        Show(SkinLOD1Variants);
        Show(SkinLOD2Variants);

        void Show(IReadOnlyList<SkinnedRenderer> variants)
        {
            for (var i = 0; i < variants.Count; i++)
                variants[i].SceneObject.IsActive = i == skinSettingsSkinIndex;
            // A level with fewer variants is left out: index 2 with only two entries hides both
            // and adds no mesh for that level.
            if (skinSettingsSkinIndex < variants.Count)
                _selectedSkinMeshes.Add(variants[skinSettingsSkinIndex]);
        }
    }

    public void SetElementEnabled(AvatarMeshElement type, bool isEnabled)
    {
        foreach (var container in ElementContainers)
            if (container.Type == type)
                container.Enable(isEnabled);
    }

    public AvatarElementContainer? GetElementContainer(AvatarMeshElement elementType)
    {
        foreach (var container in ElementContainers)
            if (container.Type == elementType)
                return container;
        return null;
    }

    public void SetThreat(float amount)
    {
        // The markers are loaded at the first threat above 0. Before that a threat of 0 does
        // nothing; afterwards it is passed on and hides them.
        if (amount > 0)
            DangerIndicator ??= Assets.Load<SceneObject>(DangerSigns).Copy(Transform).Get<DangerIndicator>();
        DangerIndicator?.SetThreat(amount);
    }

    public void SetOutline(bool isEnabled, float duration)
    {
        if (Highlight is not { } mark)
            return;
        _outlineEnabled = isEnabled;
        // The fade starts from the present outline, so a switch in the middle of a fade doesn't
        // jump.
        Tween.Value(() => mark.Outline, isEnabled ? 1 : 0, duration, amount => mark.Outline = amount);
        SetSeeThrough(_seeThrough);
    }

    public void SetSeeThrough(SeeThroughMode mode)
    {
        // Kept so that the outline, glow and tint methods can apply the same mode again after they
        // change a flag.
        _seeThrough = mode;
        var isHighlighted = _outlineEnabled || _glowEnabled || _tintEnabled;
        // With WhenHighlighted one flag is enough: if glow and tint are both on, DisableFresnel
        // leaves the shape visible through walls until DisableOverlay. The value switches at once,
        // even while a fade still runs.
        var isSeen = mode == SeeThroughMode.AlwaysWhenOccluded || mode == SeeThroughMode.WhenHighlighted && isHighlighted;
        Highlight?.ThroughWalls = isSeen ? 1 : 0;
    }

    public void EnableFresnel(float fresnelStrength, float fresnelPower, Color fresnelColor, float activationDuration)
    {
        if (Highlight is not { } mark)
            return;
        // Colour and width change at once; only the strength of the glow fades.
        mark.GlowColor = fresnelColor;
        mark.GlowWidth = fresnelPower;
        _glowEnabled = true;
        FadeGlow(mark, fresnelStrength, activationDuration);
    }

    public void DisableFresnel(float fadeOutDuration)
    {
        if (Highlight is not { } mark)
            return;
        _glowEnabled = false;
        FadeGlow(mark, 0, fadeOutDuration);
    }

    public void EnableOverlay(float overlayStrength, float overlayBlending, Color overlayColor, float activationDuration)
    {
        if (Highlight is not { } mark)
            return;
        mark.TintColor = overlayColor;
        _tintEnabled = true;
        // Strength and blending become one amount: 0.8 and 0.5 fade the tint to 0.4.
        FadeTint(mark, overlayStrength * overlayBlending, activationDuration);
    }

    public void DisableOverlay(float fadeOutDuration)
    {
        if (Highlight is not { } mark)
            return;
        _tintEnabled = false;
        FadeTint(mark, 0, fadeOutDuration);
    }

    public void Flash(Color color, float strength, float seconds)
    {
        if (Highlight is not { } mark)
            return;
        // Has its own colour and amount on the Highlight and sets no flag, so it changes neither
        // the tint nor the view through walls.
        mark.FlashColor = color;
        mark.Flash = strength;
        Tween.Value(() => mark.Flash, 0, seconds, amount => mark.Flash = amount);
    }

    /// <summary>
    /// The caller must set _glowEnabled first, because SetSeeThrough reads it here.
    /// </summary>
    private void FadeGlow(Highlight mark, float to, float seconds)
    {
        Tween.Value(() => mark.Glow, to, seconds, amount => mark.Glow = amount);
        SetSeeThrough(_seeThrough);
    }

    private void FadeTint(Highlight mark, float to, float seconds)
    {
        Tween.Value(() => mark.Tint, to, seconds, amount => mark.Tint = amount);
        SetSeeThrough(_seeThrough);
    }
}
