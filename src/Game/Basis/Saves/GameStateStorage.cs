using Newtonsoft.Json;
using Serialization;

namespace Korrin.Infrastructure;

/// Keeps the one saved game: in memory, and enciphered in the preferences. If part of the saved text can't be read, a copy of the text
/// stays beside it, and the game goes on with all that can be read.
public sealed class GameStateStorage : IGameStateStorage, IDisposable
{
    private const string KeyPrefix = "PqpsBbekf_Vgu_";
    private const string LastGoodEnding = "_LastGood";
    private const string BesideEnding = "_BesideNewer";
    private const string Missing = "The game state does not exists. You must create it first";

    private readonly IDataSerializer _dataSerializer;
    private readonly SaveTroubles _troubles;
    private string _key;
    private GameState? _gameState;
    private bool _isSaveAsked;
    private bool _isSaveComing;
    private bool _wasRead;

    public GameStateStorage(IDataSerializer dataSerializer, IDeviceIdProvider deviceIdProvider, SaveTroubles troubles)
    {
        AssertUtils.NotNull(dataSerializer, nameof(dataSerializer));
        AssertUtils.NotNull(deviceIdProvider, nameof(deviceIdProvider));
        _dataSerializer = dataSerializer;
        _troubles = troubles;
        _key = StorageKey = KeyPrefix + deviceIdProvider.Get();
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
        if (!IsStateExists())
            throw new InvalidOperationException(Missing);
        _isSaveAsked = true;
        if (_isSaveComing)
            return;
        _isSaveComing = true;
        WriteAtEndOfFrame().Forget();
    }

    /// Writes a save that was asked for and is still waiting.
    public void Dispose() => Write();

    private async Task WriteAtEndOfFrame()
    {
        await Wait.LateFrame;
        _isSaveComing = false;
        Write();
    }

    private void Write()
    {
        if (!_isSaveAsked || _gameState is null)
            return;
        _isSaveAsked = false;
        try
        {
            Preferences.Secret.Set(_key, _dataSerializer.Serialize(_gameState));
        }
        catch (Exception error)
        {
            // The next save tries again; the last one on disk is still complete.
            _isSaveAsked = true;
            DevLogs.LogException(error);
        }
    }

    private GameState? Find()
    {
        if (_gameState is not null || _wasRead)
            return _gameState;
        _wasRead = true;
        var text = Preferences.Secret.Get(StorageKey, "");
        return _gameState = GameVersion.IsNewer(GameVersion.SavedBy(text)) ? ReadBeside(text) : ReadOwn(text);
    }

    /// A newer version has saved this game and must find it unchanged. So this version plays a copy, which is kept beside it.
    private GameState? ReadBeside(string newer)
    {
        _key = StorageKey + BesideEnding;
        if (Read(Preferences.Secret.Get(_key, "")) is { } known)
            return known;
        _troubles.Add(SaveTrouble.Newer);
        return ReadWhatFits(newer);
    }

    private GameState? ReadOwn(string text)
    {
        var store = Preferences.Secret;
        var lastGood = store.Get(StorageKey + LastGoodEnding, "");
        if (Read(text) is { } state)
        {
            store.Set(StorageKey + LastGoodEnding, text);
            return state;
        }
        if (text.Length == 0 && lastGood.Length == 0)
            return null;

        store.KeepCopy();
        // Where single values are wrong, all others are kept. A text that breaks off holds less than the complete one before it, which is
        // taken instead.
        if (IsWhole(text) && ReadWhatFits(text) is { } most)
        {
            _troubles.Add(SaveTrouble.LeftOut);
            return most;
        }
        state = Read(lastGood) ?? ReadWhatFits(lastGood) ?? ReadWhatFits(text);
        _troubles.Add(state is null ? SaveTrouble.Lost : SaveTrouble.Recovered);
        return state;
    }

    private GameState? Read(string text)
    {
        try
        {
            return text.Length == 0 ? null : _dataSerializer.Deserialize<GameState>(text);
        }
        catch (JsonException)
        {
            return null; // the serializer has logged the error, without the saved text
        }
    }

    private GameState? ReadWhatFits(string text) => text.Length == 0 ? null : _dataSerializer.DeserializeWhatFits<GameState>(text);

    private static bool IsWhole(string text)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(text));
            while (reader.Read()) { }
            return text.Length > 0;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
