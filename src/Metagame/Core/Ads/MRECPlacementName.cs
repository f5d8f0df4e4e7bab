namespace Korrin.Common.Metagame.Core;

/// Where a banner in the middle of the screen may stand.
public sealed class MRECPlacementName(string? value) : StringEntityId<MRECPlacementName>(value)
{
    public static readonly MRECPlacementName MREC = new("MREC");
}
