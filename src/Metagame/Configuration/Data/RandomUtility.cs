/// Random choices with the run's own random numbers.
public static class RandomUtility
{
    private static IRandomService Dice => RandomServiceProvider.GetDefault();

    public static float GetRandom(Vector2 vector) => Dice.Range(vector.X, vector.Y);

    public static int GetRandom(int maxValue) => Dice.Range(0, maxValue);

    public static T GetRandom<T>(T[] arr) => arr[Dice.Range(0, arr.Length)];

    public static T GetRandom<T>(IReadOnlyList<T> arr) => arr[Dice.Range(0, arr.Count)];

    /// Draws different elements at random.
    public static List<T> GetRandomSet<T>(IReadOnlyList<T> arr, int count)
    {
        var candidates = arr.Distinct().ToList();
        var picked = new List<T>();
        for (var i = 0; i < count; i++)
        {
            var index = Dice.Range(0, candidates.Count);
            picked.Add(candidates[index]);
            candidates.RemoveAt(index);
        }
        return picked;
    }

    /// An index with a chance by its weight; 0 when there is nothing to weigh.
    public static int GetWeightedRandomIndex(float[] weights)
    {
        var threshold = Dice.Range(0.0, 1.0) * weights.Sum();
        var total = 0f;
        for (var i = 0; i < weights.Length; i++)
        {
            total += weights[i];
            if (threshold <= total)
                return i;
        }
        return 0;
    }
}
