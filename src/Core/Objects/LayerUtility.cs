using System.Numerics;

namespace DefaultUtils;

public static class LayerUtility
{
    /// The highest one of the set; the last of all for an empty set.
    public static Layer ToLayer(this Layers mask) => new(mask.Bits == 0 ? 31 : BitOperations.Log2((uint)mask.Bits));

    public static bool Includes(this Layers mask, Layer layer) => mask.Contains(layer);
}
