namespace Serialization;

/// The one way in which the game's data become text and come back.
public interface IDataSerializer
{
    T? Deserialize<T>(string serializedData);
    object? Deserialize(string serializedData, Type type);

    /// Reads what it can: values that do not fit are left out, and so is everything after a break in the text. Null when nothing is left.
    T? DeserializeWhatFits<T>(string serializedData)
        where T : class;
    string Serialize(object obj);
}
