namespace Korrin.Missions;

/// Lets automatic tests and recordings start in the middle of the story.
public static class StorySkipping
{
    /// Marks all missions before this one as completed, with their rewards, and so many of its own stages. Call it after loading the save,
    /// before a mission has begun.
    public static void SkipStoryTo(this Container services, MissionId mission, int stages = 0)
    {
        var progress = services.Get<MainQuestChainsProgressService>();
        var chains = services.Get<IMainQuestChainsDatabase>().GetAllChains();
        if (!chains.Any(chain => chain.Missions.Any(entry => entry.MissionConfig.MissionId == mission)))
            throw new ArgumentException($"The story has no mission '{mission}'.");
        foreach (var chain in chains)
        {
            foreach (var entry in chain.Missions.TakeWhile(entry => entry.MissionConfig.MissionId != mission))
            {
                progress.AcceptMission(chain.ChainId);
                progress.CompleteMission(entry.Reward.GetContent());
            }
            if (stages == 0 || chain.Missions.All(entry => entry.MissionConfig.MissionId != mission))
                continue;
            progress.AcceptMission(chain.ChainId);
            for (var done = 0; done < stages; done++)
                progress.CompleteStage();
        }
    }

    /// Makes a side mission the next one in its chain. Null if no chain has it.
    public static MissionChainId? SkipJobsTo(this Container services, MissionId job)
    {
        foreach (var chain in services.Get<ISideQuestChainsDatabase>().GetAllChains())
        {
            var done = chain.Missions.TakeWhile(entry => entry.MissionConfig.MissionId != job).Count();
            if (done == chain.Missions.Count())
                continue;
            var known = services.Get<IGameStateStorage>().Get().SideQuestSetProgress.MissionChainSetProgress;
            if (known.Find(each => each.ChainId == chain.ChainId) is not { } progress)
                known.Add(progress = new() { ChainId = chain.ChainId });
            progress.CompletedMissionsAmount = done;
            return chain.ChainId;
        }
        return null;
    }
}
