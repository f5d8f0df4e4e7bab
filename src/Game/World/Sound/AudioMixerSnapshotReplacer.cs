/*
 * Swaps one mixer snapshot for another after a delay, while at least one request for the
 * replacement is open. Adding and removing only move a counter; the step from 0 to 1 or from 1 to
 * 0 starts a delayed call to the music manager.
 */
namespace Korrin.World;

public interface IAudioMixerSnapshotReplacer
{
    void AddSnapshotReplacementWithDelay(MixerSnapshotType snapshotType, MixerSnapshotType replacement);
    void RemoveSnapshotReplacementWithDelay(MixerSnapshotType replacement);
}

/// Counts the requests for a replacement, so that one zone can lie inside another. Passing through quickly changes nothing.
public sealed class AudioMixerSnapshotReplacer(MainThemesSettings settings, IMusicManager musicManager) : IAudioMixerSnapshotReplacer
{
    /// <summary>
    /// Open requests by replacement alone; the snapshot being replaced isn't part of the key.
    /// Counts never fall below zero.
    /// </summary>
    private readonly Dictionary<MixerSnapshotType, int> _asked = [];
    private readonly Dictionary<MixerSnapshotType, CoroutineContainer> _changes = [];

    public void AddSnapshotReplacementWithDelay(MixerSnapshotType snapshotType, MixerSnapshotType replacement)
    {
        var before = _asked.GetValueOrDefault(replacement);
        // Two nested zones count 0, 1, 2 and back to 0, but only the first add and the last
        // removal start a change.
        _asked[replacement] = before + 1;
        if (before == 0)
            Change(replacement, () => musicManager.AddMixerSnapshotReplacement(snapshotType, replacement));
    }

    public void RemoveSnapshotReplacementWithDelay(MixerSnapshotType replacement)
    {
        // A removal without an open request is ignored.
        if (_asked.GetValueOrDefault(replacement) is var before && before == 0)
            return;
        _asked[replacement] = before - 1;
        if (before == 1)
            Change(replacement, () => musicManager.RemoveMixerSnapshotReplacement(replacement));
    }

    private void Change(MixerSnapshotType replacement, Action change)
    {
        // One container is kept for each replacement, so its adds and removals share it while
        // other replacements wait on their own.
        if (!_changes.TryGetValue(replacement, out var waiting))
            _changes[replacement] = waiting = new();
        waiting.Start(Wait());

        Routine Wait()
        {
            yield return Engine.Routines.Wait.Seconds(settings.SnapshotReplacementDelay);
            change();
        }
    }
}
