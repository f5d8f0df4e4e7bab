namespace Korrin.Missions;

public static class CutsceneRebindUtility
{
    /// Replaces the target of the first track that moved the key object.
    public static void Rebind(TimelinePlayer director, object? keyObjectTarget, object? replaceObject)
    {
        if (keyObjectTarget is null)
            return;
        foreach (var binding in director.Bindings)
        {
            if (binding.Target != keyObjectTarget)
                continue;
            binding.Target = replaceObject;
            return;
        }
    }
}
