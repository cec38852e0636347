namespace Torvane;

public partial class AudioClipWithVolumeSettings
{
}
