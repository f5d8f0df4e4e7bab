/*
 * Applies the skill rules of `SkillServiceBase` to skills owned by a `CharacterId`. It has no
 * logic of its own: it hands the base the character configuration and the character skill tree,
 * which decide what belongs to whom.
 */
namespace Korrin.Common.Metagame.Services;

/// The skills that heroes have learnt.
public interface ICharacterSkillService : ISkillServiceBase<CharacterId>;

public sealed class CharacterSkillService(
    ISkillProvider skillProvider,
    IGameStateStorage gameStateStorage,
    IPriceModel priceModel,
    IContentService contentService,
    ISkillSetProvider skillSetProvider,
    ICharacterSkillConfiguration configuration,
    ICharacterSkillTreeModel skillTree
)
    : SkillServiceBase<CharacterId>(
        skillProvider,
        gameStateStorage,
        priceModel,
        contentService,
        skillSetProvider,
        configuration,
        skillTree
    ),
        ICharacterSkillService;
