using Engine.Storage;

namespace GraphicSettings;

/// <summary>How fast the view turns by mouse, stick or finger.</summary>
public partial class MouseSensititySetting : Component
{
    public const string SAVE_KEY = "MOUSE_SENSITIVE_SETTING";

    private static float? rotationSpeed;

    public static float RotationSpeed => rotationSpeed ??= Preferences.GetFloat(SAVE_KEY, 1.5f);

    public static void Load() => rotationSpeed = null;
}
