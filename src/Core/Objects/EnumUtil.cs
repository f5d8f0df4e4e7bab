/*
 * Lists an enum's values ordered by unsigned magnitude, so negative ones come last.
 */
namespace Utility;

public static class EnumUtil
{
    public static IReadOnlyList<T> GetValues<T>() where T : struct, Enum => Enum.GetValues<T>();
}
