/*
 * Picks a random array element, which throws for an empty array, or a number between X and Y.
 */
namespace Korrin.UI;

public static class UiRandomUtility
{
    public static T GetRandom<T>(this T[] arr) => arr[Random.Shared.Next(arr.Length)];

    public static float GetRandom(this Vector2 vector) => float.Lerp(vector.X, vector.Y, Random.Shared.NextSingle());
}
