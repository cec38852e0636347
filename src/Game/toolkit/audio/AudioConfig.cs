namespace QEL;

/// <summary>How loud music and sounds are, in decibels.</summary>
public partial class AudioConfig
{
    public int BgmVolume;
    public int SfxVolume;
    public bool IsBgmOn;
    public bool IsSfxOn;
}
