namespace Torvane;

/// <summary>Where the player is, in metres from the middle of the map.</summary>
public partial class MapPosition : Component
{
    public TextWrapper? uiPositionX;
    public TextWrapper? uiPositionY;
    public UILocaleKeySetting formatPosition = new(UIFormatKeys.UI_FORMAT_SIMPLE);

    // Its own, as the metres are always above zero.
    [Authored] private GameObject? minusX;
    [Authored] private GameObject? minusY;

    private int lastPosX;
    private int lastPosY;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var at = player.EntityTransform.Position;
        Show(uiPositionX, minusX, at.X, ref lastPosX);
        Show(uiPositionY, minusY, MapPlane.IsFlat ? at.Y : at.Z, ref lastPosY);
    }

    private void Show(TextWrapper? text, GameObject? minus, float position, ref int last)
    {
        minus?.SetActive(position <= -1);
        var metres = (int)Math.Abs(position);
        if (metres == last)
            return;
        last = metres;
        text?.Write(formatPosition, metres);
    }
}
