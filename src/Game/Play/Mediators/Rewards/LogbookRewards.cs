/*
 * Translates the content of a reward into texts, an icon and a hero, and lets that hero present it
 * on the street stage. Of builds a LogbookReward; Show and Pose then open the stage in a fitting
 * setting and pass the reward to Act, which chooses between a film and a pose. Show is for a
 * reward on its own, Pose for one of several in turn. WasSeen asks the shared stage, so its answer
 * concerns whatever is being presented there, and Hide closes that stage.
 */
namespace Korrin.UI.ViewMediators;

/// The texts and the hero for a reward of the logbook. Title and description are names of texts, to be looked up in `Texts`.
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
    /// <summary>
    /// Set for skills and also for gadgets, which are demonstrated through a skill. It stays null
    /// for a new hero, whose films are chosen by Type instead.
    /// </summary>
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

    /// <summary>
    /// Looked up on each use, so it follows the currently selected squad member.
    /// </summary>
    private Character Player => characterProvider.Get(squad.SelectedMember.CharacterId);

    public LogbookReward Of(IContent content)
    {
        var item = items.CreateItemViewModel(content);
        var icon = item.IconSprite.Value;
        // Content of a type not named here is presented as cash, with the player's current hero.
        // This is the only case that fills Amount; the others pass 0.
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

    /// Whether the player has seen the whole demonstration of the reward. True for rewards without one.
    public bool WasSeen(LogbookReward reward) => !HasFilm(reward) || stage.HasShownAll;

    /// Shows a hero who demonstrates the skill, wears the outfit, or cheers. A new hero demonstrates all of their skills.
    public void Show(LogbookReward reward)
    {
        stage.Open(HasFilm(reward) ? "Skill" : "Won");
        Act(reward, Bow);
    }

    /// Shows the reward as one of several that are shown in turn.
    public void Pose(LogbookReward reward)
    {
        stage.Open(HasFilm(reward) ? "PageSkill" : "Page");
        Act(reward, Cheer);
    }

    /// <summary>
    /// Decides both the setting of the stage and whether WasSeen has to wait, so it must agree with
    /// the branches of Act that call Play.
    /// </summary>
    private static bool HasFilm(LogbookReward reward) => reward.Skill is not null || reward.Type == RewardViewType.Character;

    private void Act(LogbookReward reward, AnimatorTriggerInfo wearing)
    {
        // The order matters: a gadget carries a skill and so takes the first branch. A reward with
        // neither skill, outfit nor new hero ends in the last one, where its hero just cheers; the
        // wearing trigger applies to outfits alone.
        if (reward.Skill is { } skill)
            stage.Play(heroModels.Of(reward.Hero), films.Of(reward.Hero.Id, skill));
        else if (reward.Type == RewardViewType.Character)
            stage.Play(heroModels.Of(reward.Hero), films.Of(reward.Hero.Id), Cheer);
        else if (reward.Outfit is { } outfit)
            stage.Pose(heroModels.Of(reward.Hero, outfit), wearing);
        else
            stage.Pose(heroModels.Of(reward.Hero), Cheer);
    }

    public void Hide() => stage.Close();

    /// The keys for a skill; empty for other rewards.
    public IEnumerable<SkillComboViewModel> WaysToUse(LogbookReward reward) =>
        reward.Skill is { } skill ? SkillComboViewModel.Of(skillProvider.Get(skill).ComboSequence) : [];

    /// <summary>
    /// A skill for which no owner is found is demonstrated by the selected hero.
    /// </summary>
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
        // A gadget borrows name, description and film from its first default skill, so its
        // configuration must list at least one.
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
        // The description is the name of the hero whom the outfit belongs to.
        return new(RewardViewType.Skin, id.ToString()!, $"outfit/{id}", $"hero/{hero.Id}", 0, icon, hero) { Outfit = id };
    }
}
