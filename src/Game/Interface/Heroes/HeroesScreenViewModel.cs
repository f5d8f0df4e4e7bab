using R3;

namespace Korrin.UI;

/// All heroes whom the player has or may win, and what the selected one can learn.
public sealed class HeroesScreenViewModel : ScreenViewModelBase
{
    public IActionCommand Back { get; } = new ActionCommand();
    public ReactiveProperty<TabType> CurrentTabType { get; } = new();

    /// Opens a tab. Execute it after the screen was shown, because showing it selects the first tab.
    public INotifyCommand<TabType> SelectTab { get; } = new NotifyCommand<TabType>();
    public INotifyCommand<bool, TabType> EnableTab { get; } = new NotifyCommand<bool, TabType>();

    /// Whether a tab has something new.
    public INotifyCommand<bool, TabType> HasUpgrades { get; } = new NotifyCommand<bool, TabType>();
    public PreviewCharacterViewModel PreviewCharacterViewModel { get; } = new();
    public CharacterSelectViewModel CharacterSelectViewModel { get; } = new();
    public SkillTreeViewModel CharacterSkillTreeViewModel { get; } = new();
    public GadgetSelectViewModel GadgetSelectViewModel { get; } = new();
    public SkinsSelectViewModel SkinsSelectViewModel { get; } = new();

    /// True when the world is shown instead of the portrait: there the hero demonstrates a skill.
    public ReactiveProperty<bool> IsFilmOn { get; } = new();

    /// The keys that use the skill that is shown.
    public ReactiveList<SkillComboViewModel> FilmUse { get; } = new();
}

/// The hero on view. Name and description are terms.
public sealed class PreviewCharacterViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> CharacterId { get; } = new("");

    /// The outfit that the hero wears.
    public ReactiveProperty<string> CostumeId { get; } = new("");
    public ReactiveProperty<string> Name { get; } = new("");
    public ReactiveProperty<string> Description { get; } = new("");
    public ReactiveProperty<CharacterSelectButtonType> ButtonType { get; } = new();

    /// The live picture; null while the hero is still being prepared.
    public ReactiveProperty<Sprite?> Figure { get; } = new();

    /// How much of the hero is revealed, from 0 to 1.
    public ReactiveProperty<float> Revealed { get; } = new(1);

    /// Degrees to turn.
    public INotifyCommand<float> RotateCharacter { get; } = new NotifyCommand<float>();

    /// Trust so far, for heroes who are won by trust.
    public ReactiveProperty<int> Parts { get; } = new();
    public ReactiveProperty<int> PartsRequired { get; } = new(1);

    /// Shows how trust has grown; the argument is the amount before.
    public INotifyCommand<int> PlayPercentChangeAnimation { get; } = new NotifyCommand<int>();

    /// What one boost adds.
    public ReactiveProperty<int> BoostParts { get; } = new();
    public ReactiveProperty<HeroOpenSpeedUpButtonType> HeroOpenSpeedUpButtonType { get; } = new();

    /// The time until the next boost.
    public ReactiveProperty<string> AdTimer { get; } = new("");
    public ProcessingButtonViewModel BoostButton { get; } = new();
    public IActionCommand Boost { get; } = new ActionCommand();

    /// The page of the logbook that brings the hero.
    public ReactiveProperty<int> BattlePassButtonText { get; } = new();
    public IActionCommand MoveToBattlePass { get; } = new ActionCommand();

    /// Leads the player to the place where the hero waits in the city.
    public IActionCommand ShowInWorld { get; } = new ActionCommand();

    public void ShowCharacter(Character hero)
    {
        CharacterId.Value = hero.Id.ToString()!;
        CostumeId.Value = hero.CurrentSkin?.ToString() ?? "";
        Name.Value = $"hero/{hero.Id}";
        Description.Value = $"hero_info/{hero.Id}";
    }
}

/// What the button for a cake, which raises a hero's trust, shows: with `Ad` the cake can be given now, with `Timer` the time until the
/// next one.
public enum HeroOpenSpeedUpButtonType
{
    Ad,
    Timer,
    Hide,
}

public enum TabType
{
    Details,
    Skills,
    Gadgets,
    Skins,
}

/// How the player has got a hero, or could get one.
public enum CharacterSelectButtonType
{
    /// The player has the hero.
    Obtain,

    /// The hero joins the player at full trust.
    AvailableForDiscoveryForPercents,
    AvailableForDiscoveryInBattlePass,
    AvailableForDiscoveryInWorld,
    AvailableForSpecialEvent,
    AvailableForSpecialQuest,

    /// The player has the hero, who is defeated at the moment.
    Dead,
}

public sealed class CharacterSelectViewModel : ComponentViewModelBase
{
    public ReactiveList<CharacterSelectButtonViewModel> Characters { get; } = new();
}

public sealed class CharacterSelectButtonViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> CharacterId { get; } = new("");
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<Color> Ink { get; } = new(Theme.Raised);
    public ReactiveProperty<bool> IsSelected { get; } = new();

    /// True when there is an upgrade for the hero.
    public ReactiveProperty<bool> HasUpgrades { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> HealthBarConfiguration { get; } = new();
    public ReactiveProperty<float> Health { get; } = new(1);
    public ReactiveProperty<CharacterSelectButtonType> ButtonType { get; } = new();

    /// Trust, for heroes who are won by trust.
    public ProgressViewModel ShardsProgress { get; } = new();
    public INotifyCommand<string> Select { get; } = new NotifyCommand<string>();
}
