/*
 * Plays a clip of two rumbles with a gap between them on a virtual engine. Just the changes of the
 * pad's trembling are noted, so the exact number of frames per part doesn't matter, but the frames
 * must outlast the clip for the final stillness to be seen.
 */
namespace Core.Tests;

public sealed class HapticsTests
{
    [Fact]
    public void A_designed_vibration_knocks_pauses_and_rumbles()
    {
        var pad = new ScriptedInput();
        using var engine = new EngineHost(new() { IsVirtual = true, Input = pad });
        HapticPlayback.Play(new HapticEffectPreset { HapticClip = [new(0.1f, 0.8f), new(0.1f), new(0.1f, 0.4f)] });
        var felt = new List<bool>();
        for (var frame = 0; frame < 24; frame++)
        {
            engine.Update();
            if (felt.Count == 0 || felt[^1] != pad.Trembling > 0)
                felt.Add(pad.Trembling > 0);
        }
        Assert.Equal([true, false, true, false], felt);
    }
}
