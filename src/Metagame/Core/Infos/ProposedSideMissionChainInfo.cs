namespace Korrin.Common.Metagame.Core;

/// A side story that is offered to the player.
public sealed record ProposedSideMissionChainInfo
{
    public MissionChainId? ChainId;
    public LocalizationId? ChainLocalizedName;
    public LocalizationId? ChainLocalizedDescription;
    public int MissionIndex;
    public int MissionCount;

    /// The cash that the next mission pays.
    public int Cash;

    /// What the next mission gives besides, in words.
    public string More = "";
    public SpriteAssetId? BorderSprite;
    public SpriteAssetId? ChainSprite;
    public SpriteAssetId? ChainTypeSprite;
    public bool Continue;
    public bool Replay;

    /// Whether the mission is begun and not done. It may be put off.
    public bool IsRunning;
}
