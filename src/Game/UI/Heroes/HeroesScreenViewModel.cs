using R3;

namespace Korrin.UI;

/// Everybody whom the player has or may win, and what the chosen one can learn.
public sealed class HeroesScreenViewModel : ScreenViewModelBase
{
    public IActionCommand Back { get; } = new ActionCommand();
    public ReactiveProperty<TabType> CurrentTabType { get; } = new();
    /// After the screen was shown: opening it goes back to the first tab.
    public INotifyCommand<TabType> SelectTab { get; } = new NotifyCommand<TabType>();
    /// Something is new on a tab, or no longer.
    public INotifyCommand<bool, TabType> HasUpgrades { get; } = new NotifyCommand<bool, TabType>();
    public PreviewCharacterViewModel PreviewCharacterViewModel { get; } = new();
    public CharacterSelectViewModel CharacterSelectViewModel { get; } = new();
    public SkillTreeViewModel CharacterSkillTreeViewModel { get; } = new();
}

public sealed class PreviewCharacterViewModel : ComponentViewModelBase
{
    public ReactiveProperty<string> CharacterId { get; } = new("");
    public ReactiveProperty<string> Name { get; } = new("");
    public ReactiveProperty<string> Description { get; } = new("");

    public void ShowCharacter(CharacterId hero) => (CharacterId.Value, Name.Value, Description.Value) = (hero.ToString()!, $"hero/{hero}", $"hero_info/{hero}");
}

public enum TabType { Details, Skills, Gadgets, Skins }

/// How a hero is had, or could be.
public enum CharacterSelectButtonType
{
    Obtain,
    AvailableForDiscoveryForPercents,
    AvailableForDiscoveryInBattlePass,
    AvailableForDiscoveryInWorld,
    AvailableForSpecialEvent,
    AvailableForSpecialQuest,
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
    public ReactiveProperty<bool> IsSelected { get; } = new();
    /// Something could be learnt or had.
    public ReactiveProperty<bool> HasUpgrades { get; } = new();
    public ReactiveProperty<float> Health { get; } = new(1);
    public ReactiveProperty<CharacterSelectButtonType> ButtonType { get; } = new();
    public INotifyCommand<string> Select { get; } = new NotifyCommand<string>();
}
