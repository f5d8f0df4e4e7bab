namespace Korrin.Session;

/// Counts the skills, gadget skills and outfits that the player could buy now, hero by hero. After a change it waits until there are no
/// further ones.
public sealed class AvailableCharacterUpgradesCalculator(
    IInventoryService inventoryService,
    ICharacterProvider characterProvider,
    ICharacterSkillService characterSkillService,
    IGadgetSkillService gadgetSkillService,
    IGadgetService gadgetService,
    ICharacterSkinService characterSkinService,
    ICharacterSkinSetProvider characterSkinSetProvider,
    IVisualNotificationsService notificationsService,
    ISignalObservable signalObservable
) : INeedInitialize, IDisposable
{
    private const int NumberOfFramesDuringWhichResourceCanBeChanged = 10;

    private readonly List<IDisposable> _disposables = [];
    private int _request;

    public void Initialize()
    {
        Recalculate();
        _disposables.Add(inventoryService.GetCash().Subscribe(RecalculateAvailableUpgrades));
        _disposables.Add(inventoryService.GetToxin().Subscribe(RecalculateAvailableUpgrades));
        signalObservable.Subscribe<CharacterObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Subscribe<CharacterUnobtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Subscribe<CharacterSkillObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Subscribe<GadgetObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Subscribe<GadgetSkillObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Subscribe<CharacterSkinUnlockedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Subscribe<CharacterSkinObtainedSignal>(RecalculateAvailableUpgrades);
    }

    public void Dispose()
    {
        foreach (var subscription in _disposables)
            subscription.Dispose();
        _disposables.Clear();
        signalObservable.Unsubscribe<CharacterObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Unsubscribe<CharacterUnobtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Unsubscribe<CharacterSkillObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Unsubscribe<GadgetObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Unsubscribe<GadgetSkillObtainedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Unsubscribe<CharacterSkinUnlockedSignal>(RecalculateAvailableUpgrades);
        signalObservable.Unsubscribe<CharacterSkinObtainedSignal>(RecalculateAvailableUpgrades);
    }

    private void RecalculateAvailableUpgrades(int amount) => RecalculateAvailableUpgrades();

    private void RecalculateAvailableUpgrades() => RecalculateWhenQuiet(++_request).Forget();

    private async Task RecalculateWhenQuiet(int request)
    {
        for (var frame = 0; frame < NumberOfFramesDuringWhichResourceCanBeChanged; frame++)
        {
            await Wait.Frame;
            if (request != _request)
                return;
        }
        Recalculate();
    }

    private void Recalculate()
    {
        var skills = 0;
        var gadgets = 0;
        var skins = 0;
        foreach (var hero in characterProvider.GetObtained())
        {
            skills += Mark(
                hero,
                "_skills",
                characterSkillService.GetUnlockedSkills(hero.Id).Any(skill => characterSkillService.CanObtain(skill.Id, false))
            );
            gadgets += Mark(hero, "_gadgets", gadgetService.GetGadgets(hero.Id).Any(HasNewSkill));
            skins += Mark(
                hero,
                "_skins",
                characterSkinSetProvider.Get().GetNotObtainedSkins(hero.Id).Any(skin => characterSkinService.CanObtainSkin(skin.Id))
            );
        }
        notificationsService.SetAmount("TotalAvailableCharacterSkillsUpgrades", skills);
        notificationsService.SetAmount("TotalAvailableGadgetsUpgrades", gadgets);
        notificationsService.SetAmount("TotalAvailableCharacterSkins", skins);
    }

    private bool HasNewSkill(Gadget gadget) =>
        gadgetSkillService.GetUnlockedSkills(gadget.Id).Any(skill => gadgetSkillService.CanObtain(skill.Id, false));

    private int Mark(Character hero, string kind, bool isSet)
    {
        notificationsService.SetAmount(hero.Id + kind, isSet ? 1 : 0);
        return isSet ? 1 : 0;
    }
}
