/*
 * Applies the same base rules to skills owned by a `GadgetId`. Only the configuration and the
 * skill tree differ from those for heroes, so a change in `SkillServiceBase` affects both.
 */
namespace Korrin.Common.Metagame.Services;

/// The skills that gadgets have got.
public interface IGadgetSkillService : ISkillServiceBase<GadgetId>;

public sealed class GadgetSkillService(
    ISkillProvider skillProvider,
    IGameStateStorage gameStateStorage,
    IPriceModel priceModel,
    IContentService contentService,
    ISkillSetProvider skillSetProvider,
    IGadgetSkillConfiguration configuration,
    IGadgetSkillTreeModel skillTree
)
    : SkillServiceBase<GadgetId>(skillProvider, gameStateStorage, priceModel, contentService, skillSetProvider, configuration, skillTree),
        IGadgetSkillService;
