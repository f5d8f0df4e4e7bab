namespace Korrin.Missions;

public static class CutsceneRebindUtility
{
    /// The first track that moved the one moves the other.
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
