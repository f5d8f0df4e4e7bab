namespace Korrin.UI.ViewMediators;

/// What there is to say and to see of something that the logbook gives. Texts are terms.
public sealed record LogbookReward(
    RewardViewType Type,
    string Id,
    string Title,
    string Description,
    int Amount,
    Sprite? Icon,
    Character Hero
)
{
    public SkillId? Skill { get; init; }
    public CharacterSkinId? Outfit { get; init; }
}

public sealed class LogbookRewards(
    ICharacterProvider characterProvider,
    IHeroesSquadService squad,
    ISkillProvider skillProvider,
    IGadgetConfiguration gadgetConfiguration,
    ICharacterSkinConfiguration characterSkinConfiguration,
    IContentItemViewModelFactory items,
    StreetStage stage,
    HeroModels heroModels,
    SkillFilms films
)
{
    private static readonly AnimatorTriggerInfo Cheer = new("Win");
    private static readonly AnimatorTriggerInfo Bow = new("Win", 1);

    private Character Player => characterProvider.Get(squad.SelectedMember.CharacterId);

    public LogbookReward Of(IContent content)
    {
        var item = items.CreateItemViewModel(content);
        var icon = item.IconSprite.Value;
        return content switch
        {
            CharacterContent hero => new(
                RewardViewType.Character,
                hero.CharacterId.ToString()!,
                $"hero/{hero.CharacterId}",
                $"hero_info/{hero.CharacterId}",
                0,
                icon,
                characterProvider.Get(hero.CharacterId)
            ),
            SkillContent skill => OfSkill(skillProvider.Get(skill.SkillId), icon),
            GadgetContent gadget => OfGadget(gadget.GadgetId, icon),
            CharacterSkinContent skin => OfOutfit(skin.CharacterSkinId, icon),
            CharacterSkinProgressionRewardContent skin => OfOutfit(skin.CharacterSkinId, icon),
            _ => new(RewardViewType.Cash, "", "reward/Cash", "page/Cash", item.Amount.Value, icon, Player),
        };
    }

    /// Shows a hero who wears the reward, does it, or is glad of it.
    public void Show(LogbookReward reward)
    {
        var isDone = reward.Skill is not null;
        stage.Open(isDone ? "Skill" : "Won");
        if (reward.Skill is { } skill)
            stage.Play(heroModels.Of(reward.Hero), films.Of(reward.Hero.Id, skill));
        else if (reward.Outfit is { } outfit)
            stage.Pose(heroModels.Of(reward.Hero, outfit), Bow);
        else
            stage.Pose(heroModels.Of(reward.Hero), Cheer);
    }

    /// Shows the reward as one of several that take turns.
    public void Pose(LogbookReward reward)
    {
        if (reward.Skill is { } skill && films.Of(reward.Hero.Id, skill) is { Beats: [var first, ..] })
            stage.Pose(heroModels.Of(reward.Hero), first.Movement);
        else if (reward.Outfit is { } outfit)
            stage.Pose(heroModels.Of(reward.Hero, outfit), Cheer);
        else
            stage.Pose(heroModels.Of(Player), Cheer);
    }

    public void Hide() => stage.Close();

    /// Ways to use a skill; other rewards have none.
    public IEnumerable<SkillComboViewModel> WaysToUse(LogbookReward reward) =>
        reward.Skill is { } skill ? SkillComboViewModel.Of(skillProvider.Get(skill).ComboSequence) : [];

    private LogbookReward OfSkill(Skill skill, Sprite? icon) =>
        new(
            RewardViewType.Skill,
            skill.Id.ToString()!,
            skill.LocalizedNameKey.ToString()!,
            skill.LocalizedDescriptionKey.ToString()!,
            0,
            icon,
            characterProvider.Find(skill.Id) ?? Player
        )
        {
            Skill = skill.Id,
        };

    private LogbookReward OfGadget(GadgetId id, Sprite? icon)
    {
        var skill = skillProvider.Get(gadgetConfiguration.GetDefaultSkills(id)[0]);
        return new(
            RewardViewType.Gadget,
            id.ToString()!,
            skill.LocalizedNameKey.ToString()!,
            skill.LocalizedDescriptionKey.ToString()!,
            0,
            icon,
            characterProvider.Get(gadgetConfiguration.GetCharacter(id))
        )
        {
            Skill = skill.Id,
        };
    }

    private LogbookReward OfOutfit(CharacterSkinId id, Sprite? icon)
    {
        var hero = characterProvider.Get(characterSkinConfiguration.GetCharacter(id));
        return new(RewardViewType.Skin, id.ToString()!, $"outfit/{id}", $"hero/{hero.Id}", 0, icon, hero) { Outfit = id };
    }
}
