namespace Engine.Input;

/// Tells what kind of key a key is.
public static class KeyExtensions
{
    extension(Key key)
    {
        public bool IsStick => key is Key.PadLeftStick or Key.PadRightStick;
        public bool IsOnMouse => key is >= Key.MouseLeft and <= Key.MouseWheel;
        public bool IsOnPad => key >= Key.PadSouth;
    }

    /// The key's name in words: "LeftShift" becomes "Left Shift", "Digit1" becomes "1". Shoulders and triggers have what most pads print
    /// on them.
    internal static string PlainName(Key key)
    {
        if (key is >= Key.PadLeftShoulder and <= Key.PadRightTrigger)
            return ((string[])["LB", "RB", "LT", "RT"])[key - Key.PadLeftShoulder];
        var name = key.ToString();
        if (name.StartsWith("Digit"))
            return name[5..];
        return string.Concat(name.Select((letter, i) => i > 1 && char.IsUpper(letter) ? $" {letter}" : letter.ToString()));
    }
}
