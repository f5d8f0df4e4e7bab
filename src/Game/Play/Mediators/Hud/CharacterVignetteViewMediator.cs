namespace Korrin.UI.ViewMediators;

/// Shows an overlay while a hero does something special. Some outfits have an overlay of their own.
public sealed class CharacterVignetteViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IConfigProviderService configProviderService,
    IHeroesSquadService heroesSquadService,
    ICharacterProvider characterProvider,
    IAssetDatabase assetDatabase,
    ICharacterSkinSetProvider characterSkinSetProvider
) : IViewMediator, INeedInitialize
{
    private readonly CharacterVignetteSetConfig _vignettes = configProviderService.Get<CharacterVignetteSetConfig>() ?? new();
    private CharacterVignetteViewModel _viewModel = null!;
    private string? _lastingVignetteId;
    private string? _temporaryVignetteId;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<CharacterVignetteViewModel>(this);
        _viewModel.ShowVignette.AddListener(ShowVignette);
        _viewModel.HideVignette.AddListener(HideVignette);
        _viewModel.ShowTemporaryVignette.AddListener(ShowTemporaryVignette);
        _viewModel.HideTemporaryVignette.AddListener(HideTemporaryVignette);
    }

    public void Enable() => _viewModel.Show.Execute(null);

    public void Disable() { }

    private void ShowVignette(string id) => Show(id, _temporaryVignetteId);

    private void HideVignette() => Show(null, _temporaryVignetteId);

    private void ShowTemporaryVignette(string id) => Show(_lastingVignetteId, id);

    private void HideTemporaryVignette() => Show(_lastingVignetteId, null);

    /// A temporary vignette covers the lasting one until it ends.
    private void Show(string? lasting, string? temporary)
    {
        _lastingVignetteId = lasting;
        _temporaryVignetteId = temporary;
        if ((temporary ?? lasting) is not { } id)
        {
            Activate(null);
            return;
        }
        var skinId = characterProvider.Get(heroesSquadService.SelectedMember.CharacterId).CurrentSkin!;
        var hasOwnEffects = assetDatabase.GetConfigAsset<Skin>(characterSkinSetProvider.Get().FindSkin(skinId)!.SkinAssetId).HasSkinnedVfx;
        if (_vignettes.GetPreset(id, hasOwnEffects, skinId) is not { } preset)
            return;
        _viewModel.BlinkScreenEffectSettings.Value = preset.VignetteBlinkSettings ?? _viewModel.BlinkScreenEffectSettings.Value;
        _viewModel.VignetteMaterial.Value = preset.VignetteMaterial ?? _viewModel.VignetteMaterial.Value;
        _viewModel.ParticleSettings.Value = preset.VignetteParticleSettings ?? _viewModel.ParticleSettings.Value;
        // A blink that follows another one begins anew: its settings have ended the repetition.
        if (_viewModel.IsActiveBlink.Value)
            Activate(null);
        Activate(preset.VignetteType);
    }

    private void Activate(CharacterVignetteType? type)
    {
        _viewModel.IsActiveBlink.Value = type == CharacterVignetteType.BlinkScreen;
        _viewModel.IsActiveMaterial.Value = type == CharacterVignetteType.Material;
        _viewModel.IsActiveParticle.Value = type == CharacterVignetteType.Particles;
    }
}
