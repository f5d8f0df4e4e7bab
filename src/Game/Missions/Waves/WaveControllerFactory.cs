namespace Korrin.Missions;

public interface IWaveControllerFactory
{
    /// Creates a wave. The enemies of all waves with the same spawn point form one group.
    WaveController Spawn(
        WaveActionsConfig waveConfig,
        IPositionSetProvider positionSetProvider,
        PositionConfig spawnPoint,
        IBotsBrain botsBrain
    );
}

public sealed class WaveControllerFactory(
    IUnitFactory unitFactory,
    ISignalBus signalBus,
    IAdditionalUnitInSpawnStateProvider additionalUnits,
    SpawnVariantsConfig spawnVariants
) : IWaveControllerFactory
{
    public WaveController Spawn(
        WaveActionsConfig waveConfig,
        IPositionSetProvider positionSetProvider,
        PositionConfig spawnPoint,
        IBotsBrain botsBrain
    ) => new(waveConfig, positionSetProvider, spawnPoint, botsBrain, unitFactory, signalBus, additionalUnits, spawnVariants);
}
