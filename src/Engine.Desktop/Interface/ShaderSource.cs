/*
 * Reads two embedded shader texts by resource name and has rlgl compile and link them into a
 * program, whose number Load returns.
 */
using System.Text;
using Raylib_cs;

namespace Engine.Desktop;

/// Shader programs from the texts that lie in this assembly.
internal static unsafe class ShaderSource
{
    public static uint Load(string vertex, string fragment)
    {
        fixed (byte* vertexCode = Read(vertex), fragmentCode = Read(fragment))
            return Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
    }

    private static byte[] Read(string name)
    {
        using var stream = typeof(ShaderSource).Assembly.GetManifestResourceStream(name) ?? throw new InvalidOperationException($"There is no shader '{name}'.");
        using var reader = new StreamReader(stream);
        // The card's compiler takes C strings, so a zero byte must end the text.
        return Encoding.ASCII.GetBytes(reader.ReadToEnd() + '\0');
    }
}
