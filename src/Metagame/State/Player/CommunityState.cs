/*
 * Saves two flags for visited links and a show count.
 */
namespace Korrin.Common.Metagame.State;

public sealed class CommunityState
{
    public bool IsFacebookLinkVisited { get; set; }
    public bool IsInstagramLinkVisited { get; set; }
    public int TotalShowCount { get; set; }
}
