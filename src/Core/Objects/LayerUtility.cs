using System.Numerics;

namespace DefaultUtils;

public static class LayerUtility
{
    /// The highest layer of a set; for an empty set the last of all.
    public static Layer ToLayer(this Layers mask) => new(mask.Bits == 0 ? 31 : BitOperations.Log2((uint)mask.Bits));

    public static bool Includes(this Layers mask, Layer layer) => mask.Contains(layer);
}
