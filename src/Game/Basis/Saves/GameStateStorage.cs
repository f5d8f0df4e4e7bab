using Newtonsoft.Json;
using Project.Scripts.Serialization;

namespace Korrin.Infrastructure;

/// Keeps the one saved game: in memory, and enciphered in the preferences.
/// A text that cannot be read is set aside, and the last one that could be read takes its place.
public sealed class GameStateStorage : IGameStateStorage, IDisposable
{
    private const string KeyPrefix = "PqpsBbekf_Vgu_";
    private const string LastGoodEnding = "_LastGood";
    private const string DamagedEnding = "_Damaged";
    private const string Missing = "The game state does not exists. You must create it first";

    private readonly IDataSerializer _dataSerializer;
    private GameState? _gameState;
    private bool _isSaveAsked, _isSaveComing, _wasRead;

    public GameStateStorage(IDataSerializer dataSerializer, IDeviceIdProvider deviceIdProvider)
    {
        AssertUtils.NotNull(dataSerializer, nameof(dataSerializer));
        AssertUtils.NotNull(deviceIdProvider, nameof(deviceIdProvider));
        _dataSerializer = dataSerializer;
        StorageKey = KeyPrefix + deviceIdProvider.Get();
    }

    public string StorageKey { get; }

    public bool IsStateExists() => Find() is not null;

    public GameState Get() => Find() ?? throw new InvalidOperationException(Missing);

    public void Create(GameState gameState)
    {
        AssertUtils.NotNull(gameState, nameof(gameState));
        _gameState = gameState;
        _wasRead = true;
        Save();
    }

    public void Save()
    {
        if (!IsStateExists()) throw new InvalidOperationException(Missing);
        _isSaveAsked = true;
        if (_isSaveComing) return;
        _isSaveComing = true;
        WriteAtEndOfFrame().Forget();
    }

    /// What was asked for and not yet written is written when the game ends.
    public void Dispose() => Write();

    private async Task WriteAtEndOfFrame()
    {
        await Wait.LateFrame;
        _isSaveComing = false;
        Write();
    }

    private void Write()
    {
        if (!_isSaveAsked || _gameState is null) return;
        _isSaveAsked = false;
        try
        {
            Preferences.Secret.Set(StorageKey, _dataSerializer.Serialize(_gameState));
        }
        catch (Exception error)
        {
            // The next save tries again; the last one on disk is whole.
            _isSaveAsked = true;
            DevLogs.LogException(error);
        }
    }

    private GameState? Find()
    {
        if (_gameState is not null || _wasRead) return _gameState;
        _wasRead = true;
        var store = Preferences.Secret;
        if (Read(store.Get(StorageKey, "")) is { } state)
        {
            store.Set(StorageKey + LastGoodEnding, store.Get(StorageKey, ""));
            return _gameState = state;
        }

        var damaged = store.Get(StorageKey, "");
        if (damaged.Length == 0) return null;
        store.Set(StorageKey + DamagedEnding, damaged);
        DevLogs.LogError("The saved game cannot be read. It was set aside, and the last one that could be read is used.");
        return _gameState = Read(store.Get(StorageKey + LastGoodEnding, ""));
    }

    private GameState? Read(string text)
    {
        if (text.Length == 0) return null;
        try
        {
            return _dataSerializer.Deserialize<GameState>(text);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            // The text itself belongs into no log.
            DevLogs.LogError($"Reading a saved game failed: {error.GetType().Name}.");
            return null;
        }
    }
}
