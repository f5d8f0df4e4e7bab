namespace Serialization;

/// The one way in which the game's data become text and come back.
public interface IDataSerializer
{
    T? Deserialize<T>(string serializedData);
    object? Deserialize(string serializedData, Type type);

    /// Leaves out every value that does not fit, and what follows a break. None when nothing is left.
    T? DeserializeWhatFits<T>(string serializedData)
        where T : class;
    string Serialize(object obj);
}
