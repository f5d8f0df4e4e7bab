namespace Korrin.Common.Metagame.Core;

public enum LootBoxType
{
    Chest,
    Graffiti,
    CommonSuitcase,
    LegendarySuitcase,
    EpicSuitcase,
    ZarirovidBox,
    Dwarf,
    BeachBasket,
    WizardsChest,
}
