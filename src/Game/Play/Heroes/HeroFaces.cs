using Art.Cast;

namespace Korrin.UI.ViewMediators;

/// The faces of heroes for lists, in their present outfits.
public sealed class HeroFaces : IDisposable
{
    private readonly Dictionary<(CharacterId Hero, EquipmentId Hat), Sprite> _hatted = [];
    private readonly IAssetDatabase _assets;
    private readonly WonHat _hat;
    private readonly IEquipmentService _equipment;
    private readonly ISignalObservable _signals;

    public HeroFaces(IAssetDatabase assets, WonHat hat, IEquipmentService equipment, ISignalObservable signals)
    {
        (_assets, _hat, _equipment, _signals) = (assets, hat, equipment, signals);
        signals.Subscribe<CharacterSkinSelectedSignal>(Tell);
        equipment.Equipped += Tell;
        equipment.Unequipped += Tell;
    }

    /// Raised when a hero has changed the outfit or hat.
    public event Action? Changed;

    public void Dispose()
    {
        _signals.Unsubscribe<CharacterSkinSelectedSignal>(Tell);
        _equipment.Equipped -= Tell;
        _equipment.Unequipped -= Tell;
    }

    public Sprite Of(Character hero) =>
        hero.CurrentSkin is not { } outfit ? _assets.GetSprite(hero.CharactersListIconId)
        : FindHatted(hero.Id, outfit) is { Texture.Version: > 0 } hatted ? hatted
        : _assets.TryGetSprite(new($"{outfit}Default"), out var worn) ? worn
        : _assets.GetSprite(hero.CharactersListIconId);

    private Sprite? FindHatted(CharacterId hero, CharacterSkinId outfit)
    {
        if (_hat.Id is not { } hat || !_hat.GoesWith(hero, outfit))
            return null;
        if (_hatted.TryGetValue((hero, hat), out var known))
            return known;
        if (
            !Device.IsSeen
            || Assets.Find<object>($"{outfit}") is not Costume clothes
            || _hat.Dress(hero, outfit, clothes) is not { } dressed
        )
            return null;
        var face = _hatted[(hero, hat)] = Portraits.Of(dressed, Sitting.Head(dressed.Build));
        TellWhenPainted(face).Forget();
        return face;
    }

    /// Until the new face is painted, the old one is shown.
    private async Task TellWhenPainted(Sprite face)
    {
        await Wait.Until(() => face.Texture.Version > 0);
        Tell();
    }

    private void Tell() => Changed?.Invoke();

    private void Tell(EquipmentId item, EquipmentFamilyId family)
    {
        if (family == EquipmentFamilyId.Hat)
            Tell();
    }
}
