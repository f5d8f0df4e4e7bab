using System.Globalization;

namespace Korrin.Session;

/// The machine's data for reports about the frame rate. Memory is in megabytes, the width in pixels; unknown numbers are -1.
public sealed record DeviceTrackingData
{
    public int ShaderLevel { get; } = Device.ShaderLevel;
    public int VRam { get; } = Device.GraphicsMemory;
    public int Cpus { get; } = Device.Processors;

    /// In megahertz; 0 when it is unknown.
    public int CpuFrequency { get; } = Math.Max(Device.Megahertz, 0);
    public int SystemMemorySize { get; } = Device.Memory;
    public int Width { get; } = (int)Screen.Size.X;

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"ShaderLevel = {ShaderLevel} VRam = {VRam} Cpus = {Cpus} CpuFrequency = {CpuFrequency} SystemMemorySize = {SystemMemorySize} Width = {Width}"
        );
}
