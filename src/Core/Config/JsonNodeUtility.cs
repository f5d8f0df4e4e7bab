/*
 * Writes vectors, whole numbers and enums as Newtonsoft nodes and reads vectors and numbers back.
 * Vectors are arrays in the order X, Y, Z, which both directions must share.
 */
using Newtonsoft.Json.Linq;

namespace DefaultUtils;

/// Values to and from the nodes of a JSON tree.
public static class JsonNodeUtility
{
    public static JArray ToJson(this Vector2 v) => new(v.X, v.Y);
    public static JArray ToJson(this Vector3 v) => new(v.X, v.Y, v.Z);
    public static JArray ToJson(this IEnumerable<int> numbers) => new(numbers);
    /// <summary>
    /// Stores the number, not the name, so renumbering an enum's members changes what stored data
    /// means.
    /// </summary>
    public static JValue ToJson(this Enum value) => new(Convert.ToInt64(value));

    public static Vector2 ToVector2(this JArray array) => new((float)array[0], (float)array[1]);
    public static Vector3 ToVector3(this JArray array) => new((float)array[0], (float)array[1], (float)array[2]);
    public static List<int> ToList(this JArray array) => [.. array.Select(number => (int)number)];
    /// None in place of what is no object.
    public static List<JObject?> ToObjectList(this JArray array) => [.. array.Select(node => node as JObject)];

    /// <summary>
    /// A missing name throws instead of giving 0.
    /// </summary>
    public static int ToInt(this JObject node, string name) => (int)node[name]!;
    public static float ToFloat(this JObject node, string name) => (float)node[name]!;
}
