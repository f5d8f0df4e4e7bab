namespace Engine.Maths;

/// Random values that games need.
public static class RandomMaths
{
    extension(Random random)
    {
        public float Between(float min, float max) => min + (max - min) * random.NextSingle();

        public float In(Interval interval) => interval.At(random.NextSingle());

        public T Pick<T>(IReadOnlyList<T> items) =>
            items.Count > 0
                ? items[random.Next(items.Count)]
                : throw new ArgumentException("There is nothing to pick from.", nameof(items));

        public Vector3 OnSphere()
        {
            var height = random.Between(-1, 1);
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var radius = MathF.Sqrt(1 - height * height);
            return new(cos * radius, height, sin * radius);
        }

        public Vector2 InCircle()
        {
            var radius = MathF.Sqrt(random.NextSingle());
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            return new(cos * radius, sin * radius);
        }
    }
}
