namespace Torvane;

/// <summary>Where the player is, in metres from the middle of the map.</summary>
public partial class MapPosition : Component
{
    public TextWrapper? uiPositionX;
    public TextWrapper? uiPositionY;
    public UILocaleKeySetting formatPosition = new(UIFormatKeys.UI_FORMAT_SIMPLE);

    private int lastPosX;
    private int lastPosY;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var at = player.EntityTransform.Position;
        Show(uiPositionX, at.X, ref lastPosX);
        Show(uiPositionY, MapPlane.IsFlat ? at.Y : at.Z, ref lastPosY);
    }

    private void Show(TextWrapper? text, float position, ref int last)
    {
        var metres = (int)Math.Abs(position);
        if (metres == last)
            return;
        last = metres;
        text?.Write(formatPosition, metres);
    }
}
