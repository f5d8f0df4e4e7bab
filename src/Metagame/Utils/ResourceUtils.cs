namespace Korrin.Common.Metagame.Utils;

public static class ResourceUtils
{
    /// All resources of both lists, one for each kind, in the order in which each kind was last added to. The lists stay as they are.
    public static List<IResource> AppendResources(this IEnumerable<IResource> list, IEnumerable<IResource> resources)
    {
        List<IResource> sums = [];
        foreach (var resource in list.Concat(resources))
        {
            var known = sums.Find(sum => sum.IsMatch(resource));
            if (known is not null)
                sums.Remove(known);
            sums.Add(known is null ? resource.Clone() : Resource.Add(known, resource));
        }
        return sums;
    }
}
