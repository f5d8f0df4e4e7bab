using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Preferences;

/// Stores keys and values encrypted in another store. Values that were changed from outside count as missing.
internal sealed class SecretValues : IValueStore
{
    private const int NonceLength = 12;
    private const int TagLength = 16;

    /// The length of a hash as text.
    private const int NameLength = 44;

    /// The encryption keys of stores that are not files. They live as long as the stores.
    private static readonly ConditionalWeakTable<IValueStore, byte[]> KeysInMemory = [];

    private readonly IValueStore _values;
    private readonly string? _keyFile;
    private readonly byte[] _key;
    private readonly byte[] _nameKey;
    private readonly AesGcm _cipher;
    private readonly Dictionary<string, string> _names = [];

    public SecretValues(IValueStore values)
    {
        _values = values;
        if (values is FileValues file)
        {
            _keyFile = SecretKey.FileOf(file.File);
            var secrets = file.ReadAll(IsSecretName);
            _key = SecretKey.ReadOrMake(_keyFile, key => OpensAny(secrets, key));
            if (secrets.Length > 0 && !OpensAny(secrets, _key))
            {
                Current.Log.Error($"No key beside {file.File} opens its secret values. They stay in it, and new ones begin.");
                file.Tell(StoreTroubles.Locked);
            }
        }
        else
            _key = KeysInMemory.GetValue(values, _ => SecretKey.New());
        _nameKey = HKDF.DeriveKey(HashAlgorithmName.SHA256, _key, SecretKey.Length, info: "names"u8.ToArray());
        _cipher = CipherOf(_key);
    }

    public string? Read(string key)
    {
        var name = NameOf(key);
        if (_values.Read(name) is not { } text)
            return null;
        if (Unseal(_cipher, name, text) is { } value)
            return value;
        Current.Log.Warning("A secret preference cannot be read: it was changed from outside or comes from another installation.");
        return null;
    }

    public void Write(string key, string? value)
    {
        // The key's file is written again if it is gone, because encrypted values are lost without it.
        if (_keyFile is not null && !File.Exists(_keyFile))
            SecretKey.Keep(_keyFile, _key);
        var name = NameOf(key);
        _values.Write(name, value is null ? null : Seal(name, Encoding.UTF8.GetBytes(value)));
    }

    public void Clear() => _values.Clear();

    public StoreTroubles Troubles => _values.Troubles;

    public void CatchUp() => _values.CatchUp();

    public void KeepCopy() => _values.KeepCopy();

    /// Encrypts a value. Its name is part of the encryption, so that values cannot be exchanged.
    private string Seal(string name, byte[] plain)
    {
        var sealedValue = new byte[NonceLength + TagLength + plain.Length];
        var nonce = sealedValue.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        _cipher.Encrypt(
            nonce,
            plain,
            sealedValue.AsSpan(NonceLength + TagLength),
            sealedValue.AsSpan(NonceLength, TagLength),
            Encoding.UTF8.GetBytes(name)
        );
        return Convert.ToBase64String(sealedValue);
    }

    /// Null for a text that was changed from outside or encrypted with another key.
    private static string? Unseal(AesGcm cipher, string name, string text)
    {
        try
        {
            var sealedValue = Convert.FromBase64String(text).AsSpan();
            var plain = new byte[sealedValue.Length - NonceLength - TagLength];
            cipher.Decrypt(
                sealedValue[..NonceLength],
                sealedValue[(NonceLength + TagLength)..],
                sealedValue.Slice(NonceLength, TagLength),
                plain,
                Encoding.UTF8.GetBytes(name)
            );
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is CryptographicException or FormatException or OverflowException or ArgumentException)
        {
            return null;
        }
    }

    private static AesGcm CipherOf(byte[] key) =>
        new(HKDF.DeriveKey(HashAlgorithmName.SHA256, key, SecretKey.Length, info: "values"u8.ToArray()), TagLength);

    private static bool OpensAny(KeyValuePair<string, string>[] secrets, byte[] key)
    {
        using var cipher = CipherOf(key);
        return Array.Exists(secrets, secret => Unseal(cipher, secret.Key, secret.Value) is not null);
    }

    private static bool IsSecretName(string name) => name.Length == NameLength && name[^1] == '=';

    private string NameOf(string key) =>
        _names.TryGetValue(key, out var name)
            ? name
            : _names[key] = Convert.ToBase64String(HMACSHA256.HashData(_nameKey, Encoding.UTF8.GetBytes(key)));
}
