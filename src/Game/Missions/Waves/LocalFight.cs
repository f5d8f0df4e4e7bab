using Korrin.World;

namespace Korrin.Missions;

public static class LocalFight
{
    /// Creates a fight at an object of the city, as a mission of its own.
    public static IMissionWrapper CreateFight(
        this IMissionWrapperFactory missions,
        Transform at,
        FightWaveSetConfig waveSet,
        IBotsBrainConfig? brain = null,
        GameplayActivityType activity = GameplayActivityType.Encounter
    )
    {
        var place = PositionConfigUtility.Convert(at);
        return missions.CreateMission(
            activity,
            new MissionConfig
            {
                Id = $"{at.SceneObject.Name}Fight",
                Points = [place],
                Stages =
                [
                    new FightWithWavesStageConfig
                    {
                        WaveSetConfig = waveSet,
                        BotsBrainConfig = brain,
                        PositionId = place.Id,
                    },
                ],
            }
        );
    }
}
