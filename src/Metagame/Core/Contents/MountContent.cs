/*
 * Grants a mount, which matches another mount content only when both carry the same id.
 */
namespace Korrin.Common.Metagame.Core;

public sealed class MountContent(MountId mountId) : IUniqueContent
{
    public MountId MountId { get; private set; } = mountId.NotEmpty("equipmentId");

    public bool IsMatch(IContent? other) => other is MountContent content && content.MountId == MountId;

    public IContent Clone() => new MountContent(MountId);
}
