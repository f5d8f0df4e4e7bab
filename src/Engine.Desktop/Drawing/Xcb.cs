/*
 * Binds the libxcb functions with which XWindow finds the program's window and shows pictures in
 * it. Most questions take two calls: one beginning with Ask sends a request and returns its
 * number, and its partner waits for the reply to that number. X handles the requests of a
 * connection in order, so a reply also proves that earlier requests are done.
 */
using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// X through a separate connection. Here a refused request returns an error; on Raylib's connection it would end the program.
internal static unsafe partial class Xcb
{
    private const string X = "libxcb.so.1";
    private const string Shared = "libxcb-shm.so.0";

    /// The descriptions of the screens. Each begins with the number of its root window.
    [StructLayout(LayoutKind.Sequential)]
    public struct Screens
    {
        /// <summary>
        /// ScreensOf returns this struct by value, so the unread fields must stay too: they give it
        /// the native iterator's size.
        /// </summary>
        public uint* Root;
        public int Left;
        public int Place;
    }

    /// The used fields of X's replies. The caller must free a reply.
    [StructLayout(LayoutKind.Explicit)]
    public struct Answer
    {
        /// The bits per pixel of a window.
        [FieldOffset(1)]
        public byte Depth;

        /// The number of a name (atom).
        [FieldOffset(8)]
        public uint Name;

        /// The number of windows inside another one.
        [FieldOffset(16)]
        public ushort Children;
    }

    /// <summary>
    /// Doesn't return null on failure: IsBroken tells, and a failed connection needs Disconnect as
    /// well.
    /// </summary>
    [LibraryImport(X, EntryPoint = "xcb_connect")]
    public static partial nint Connect(nint name, nint screen);

    [LibraryImport(X, EntryPoint = "xcb_connection_has_error")]
    public static partial int IsBroken(nint display);

    [LibraryImport(X, EntryPoint = "xcb_disconnect")]
    public static partial void Disconnect(nint display);

    [LibraryImport(X, EntryPoint = "xcb_get_setup")]
    public static partial nint Setup(nint display);

    [LibraryImport(X, EntryPoint = "xcb_setup_roots_iterator")]
    public static partial Screens ScreensOf(nint setup);

    [LibraryImport(X, EntryPoint = "xcb_generate_id")]
    public static partial uint NewId(nint display);

    /// <summary>
    /// Waits for the outcome of a checked request such as Attach. Null means success; an error
    /// borrows the type Answer only to be freed.
    /// </summary>
    [LibraryImport(X, EntryPoint = "xcb_request_check")]
    public static partial Answer* Error(nint display, uint request);

    /// <summary>
    /// `length` counts bytes without a final zero, so a string's Length fits only ASCII names.
    /// </summary>
    [LibraryImport(X, EntryPoint = "xcb_intern_atom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial uint AskName(nint display, byte onlyIfKnown, ushort length, string name);

    [LibraryImport(X, EntryPoint = "xcb_intern_atom_reply")]
    public static partial Answer* Name(nint display, uint request, nint error);

    [LibraryImport(X, EntryPoint = "xcb_query_tree")]
    public static partial uint AskChildren(nint display, uint window);

    [LibraryImport(X, EntryPoint = "xcb_query_tree_reply")]
    public static partial Answer* Children(nint display, uint request, nint error);

    /// <summary>
    /// Points into the reply, so read it before Free; the same holds for ValueOf.
    /// </summary>
    [LibraryImport(X, EntryPoint = "xcb_query_tree_children")]
    public static partial uint* ListOf(Answer* children);

    /// <summary>
    /// `first` and `count` are in units of four bytes: 0 and 1 read one 32-bit number, for which
    /// LengthOf gives 4.
    /// </summary>
    [LibraryImport(X, EntryPoint = "xcb_get_property")]
    public static partial uint AskProperty(nint display, byte deletes, uint window, uint name, uint type, uint first, uint count);

    [LibraryImport(X, EntryPoint = "xcb_get_property_reply")]
    public static partial Answer* Property(nint display, uint request, nint error);

    [LibraryImport(X, EntryPoint = "xcb_get_property_value_length")]
    public static partial int LengthOf(Answer* property);

    [LibraryImport(X, EntryPoint = "xcb_get_property_value")]
    public static partial int* ValueOf(Answer* property);

    [LibraryImport(X, EntryPoint = "xcb_get_geometry")]
    public static partial uint AskShape(nint display, uint window);

    [LibraryImport(X, EntryPoint = "xcb_get_geometry_reply")]
    public static partial Answer* Shape(nint display, uint request, nint error);

    [LibraryImport(X, EntryPoint = "xcb_create_gc")]
    public static partial uint CreateTools(nint display, uint id, uint window, uint mask, nint values);

    /// <summary>
    /// libxcb closes `file` after sending it, so the caller must not.
    /// </summary>
    [LibraryImport(Shared, EntryPoint = "xcb_shm_attach_fd_checked")]
    public static partial uint Attach(nint display, uint id, int file, byte onlyToRead);

    [LibraryImport(Shared, EntryPoint = "xcb_shm_detach")]
    public static partial uint Detach(nint display, uint id);

    /// <summary>
    /// With `tells` at 0 no event reports that X has read the memory, so XWindow.Show waits for a
    /// later reply instead.
    /// </summary>
    [LibraryImport(Shared, EntryPoint = "xcb_shm_put_image")]
    public static partial uint Put(
        nint display,
        uint window,
        uint tools,
        ushort fullWidth,
        ushort fullHeight,
        ushort fromX,
        ushort fromY,
        ushort width,
        ushort height,
        short x,
        short y,
        byte depth,
        byte format,
        byte tells,
        uint memory,
        uint offset
    );

    /// <summary>
    /// libxcb allocates replies with malloc. Null does nothing, so failed replies may be passed
    /// too.
    /// </summary>
    [LibraryImport("libc", EntryPoint = "free")]
    public static partial void Free(Answer* answer);
}
