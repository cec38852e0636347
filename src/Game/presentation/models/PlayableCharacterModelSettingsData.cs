namespace Torvane;

public partial class PlayableCharacterModelSettingsData
{
}
