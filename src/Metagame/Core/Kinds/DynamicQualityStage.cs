namespace Korrin.Common.Metagame.Core;

/// The steps by which quality rises and falls while the game runs, cheapest first.
public enum DynamicQualityStage
{
    InitializeExtraLow = -3,
    TextureQualityExtraLow,
    ResolutionScaleExtraLow,
    NextLevelExtraLow,
    InitializeLow,
    LodBiasLow,
    DynamicObjectLow,
    NextLevelLow,
    InitializeMedium,
    LodBiasMedium,
    DynamicObjectMedium,
    NextLevelMedium,
    InitializeHigh,
}
