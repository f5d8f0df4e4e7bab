namespace DefaultUtils;

/// The addresses of the game's web pages. The empty ones are to be filled in for a release.
public sealed class ServiceData : Asset
{
    public string PrivacyUrl { get; init; } = "";
    public string TermsUrl { get; init; } = "";
    public string FacebookUrl { get; init; } = "";
    public string InstagramUrl { get; init; } = "";
    public string TelegramUrl { get; init; } = "";
    public string DiscordUrl { get; init; } = "";
    public string AppstoreUrl { get; init; } = "";
    public string PlaymarketUrl { get; init; } = "";
    public bool EnableGDPRScreen { get; init; } = true;

    /// Codes of two letters, with blanks between them.
    public string CountriesWithGDPR { get; init; } = "AT BE BG HR CY CZ DK EE FI FR DE GR HU IE IT LV LT LU MT NL PL PT RO SK SI ES SE GB";
    public string AffiliateToken { get; init; } = "";
    public string AppleId { get; init; } = "";
    public string LeaderboardId { get; init; } = "";
}
