namespace Korrin.Common.Metagame.Utils;

public static class ResourceUtils
{
    /// One amount of each kind, in the order in which kinds were last added to. What went in stays as it was.
    public static List<IResource> AppendResources(this IEnumerable<IResource> list, IEnumerable<IResource> resources)
    {
        var result = new List<IResource>();
        foreach (var resource in list.Concat(resources))
        {
            var index = result.FindIndex(known => known.IsMatch(resource));
            var sum = index < 0 ? resource.Clone() : Resource.Add(result[index], resource);
            if (index >= 0) result.RemoveAt(index);
            result.Add(sum);
        }
        return result;
    }
}
