using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// The functions with which X creates drawing contexts.
internal static unsafe partial class Glx
{
    private const string X = "libX11.so.6";
    private const string Gl = "libGL.so.1";

    [LibraryImport(X, EntryPoint = "XOpenDisplay")]
    public static partial nint OpenDisplay(byte* name);

    [LibraryImport(X, EntryPoint = "XDefaultScreen")]
    public static partial int DefaultScreen(nint display);

    [LibraryImport(X, EntryPoint = "XCloseDisplay")]
    public static partial int CloseDisplay(nint display);

    [LibraryImport(Gl, EntryPoint = "glXGetCurrentContext")]
    public static partial nint CurrentContext();

    [LibraryImport(Gl, EntryPoint = "glXGetCurrentDisplay")]
    public static partial nint CurrentDisplay();

    [LibraryImport(Gl, EntryPoint = "glXQueryContext")]
    public static partial int Query(nint display, nint context, int what, int* value);

    [LibraryImport(Gl, EntryPoint = "glXChooseFBConfig")]
    public static partial nint* ChooseFormats(nint display, int screen, int* wishes, int* count);

    [LibraryImport(Gl, EntryPoint = "glXGetFBConfigAttrib")]
    public static partial int FormatValue(nint display, nint format, int what, int* value);

    [LibraryImport(Gl, EntryPoint = "glXCreateContextAttribsARB")]
    public static partial nint CreateContext(nint display, nint format, nint shared, int isDirect, int* wishes);

    [LibraryImport(Gl, EntryPoint = "glXCreatePbuffer")]
    public static partial nint CreateHidden(nint display, nint format, int* wishes);

    [LibraryImport(Gl, EntryPoint = "glXMakeContextCurrent")]
    public static partial int MakeCurrent(nint display, nint draw, nint read, nint context);

    [LibraryImport(Gl, EntryPoint = "glXDestroyContext")]
    public static partial void DestroyContext(nint display, nint context);

    [LibraryImport(Gl, EntryPoint = "glXDestroyPbuffer")]
    public static partial void DestroyHidden(nint display, nint target);

    [LibraryImport(Gl, EntryPoint = "glXGetCurrentDrawable")]
    public static partial nint CurrentDrawable();
}
