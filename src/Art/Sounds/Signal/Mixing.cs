/*
 * Adds scaled samples onto others in place, by whole vectors first, then singly.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art.Sounds;

public static class Mixing
{
    /// Adds a sound to another, using vector instructions.
    public static void Add(this Span<float> target, ReadOnlySpan<float> sound, float gain = 1)
    {
        // The slice throws if the target is shorter than the sound.
        var many = MemoryMarshal.Cast<float, Vector<float>>(target[..sound.Length]);
        var manySounds = MemoryMarshal.Cast<float, Vector<float>>(sound);
        for (var i = 0; i < many.Length; i++)
        {
            many[i] += manySounds[i] * gain;
        }

        // The casts drop an incomplete vector: of 20 samples in lanes of 8, 16 to 19 remain.
        for (var i = many.Length * Vector<float>.Count; i < sound.Length; i++)
        {
            target[i] += sound[i] * gain;
        }
    }
}
