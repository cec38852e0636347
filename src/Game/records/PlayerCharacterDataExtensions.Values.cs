namespace Torvane;

// Values of other features, by who may know them.
public static partial class PlayerCharacterDataExtensions
{
    public static int IndexOfServerBoolean(this IPlayerCharacterData data, int hashedKey) => data.ServerBools.IndexOf(hashedKey);

    public static bool GetServerBoolean(this IPlayerCharacterData data, int hashedKey, bool defaultValue = default) =>
        data.ServerBools.GetValue(hashedKey, defaultValue);

    public static void SetServerBoolean(this IPlayerCharacterData data, int hashedKey, bool value) => data.ServerBools.SetValue(hashedKey, value);

    public static int IndexOfServerInt32(this IPlayerCharacterData data, int hashedKey) => data.ServerInts.IndexOf(hashedKey);

    public static int GetServerInt32(this IPlayerCharacterData data, int hashedKey, int defaultValue = default) =>
        data.ServerInts.GetValue(hashedKey, defaultValue);

    public static void SetServerInt32(this IPlayerCharacterData data, int hashedKey, int value) => data.ServerInts.SetValue(hashedKey, value);

    public static int IndexOfServerFloat32(this IPlayerCharacterData data, int hashedKey) => data.ServerFloats.IndexOf(hashedKey);

    public static float GetServerFloat32(this IPlayerCharacterData data, int hashedKey, float defaultValue = default) =>
        data.ServerFloats.GetValue(hashedKey, defaultValue);

    public static void SetServerFloat32(this IPlayerCharacterData data, int hashedKey, float value) => data.ServerFloats.SetValue(hashedKey, value);

    public static int IndexOfPrivateBoolean(this IPlayerCharacterData data, int hashedKey) => data.PrivateBools.IndexOf(hashedKey);

    public static bool GetPrivateBoolean(this IPlayerCharacterData data, int hashedKey, bool defaultValue = default) =>
        data.PrivateBools.GetValue(hashedKey, defaultValue);

    public static void SetPrivateBoolean(this IPlayerCharacterData data, int hashedKey, bool value) => data.PrivateBools.SetValue(hashedKey, value);

    public static int IndexOfPrivateInt32(this IPlayerCharacterData data, int hashedKey) => data.PrivateInts.IndexOf(hashedKey);

    public static int GetPrivateInt32(this IPlayerCharacterData data, int hashedKey, int defaultValue = default) =>
        data.PrivateInts.GetValue(hashedKey, defaultValue);

    public static void SetPrivateInt32(this IPlayerCharacterData data, int hashedKey, int value) => data.PrivateInts.SetValue(hashedKey, value);

    public static int IndexOfPrivateFloat32(this IPlayerCharacterData data, int hashedKey) => data.PrivateFloats.IndexOf(hashedKey);

    public static float GetPrivateFloat32(this IPlayerCharacterData data, int hashedKey, float defaultValue = default) =>
        data.PrivateFloats.GetValue(hashedKey, defaultValue);

    public static void SetPrivateFloat32(this IPlayerCharacterData data, int hashedKey, float value) => data.PrivateFloats.SetValue(hashedKey, value);

    public static int IndexOfPublicBoolean(this IPlayerCharacterData data, int hashedKey) => data.PublicBools.IndexOf(hashedKey);

    public static bool GetPublicBoolean(this IPlayerCharacterData data, int hashedKey, bool defaultValue = default) =>
        data.PublicBools.GetValue(hashedKey, defaultValue);

    public static void SetPublicBoolean(this IPlayerCharacterData data, int hashedKey, bool value) => data.PublicBools.SetValue(hashedKey, value);

    public static int IndexOfPublicInt32(this IPlayerCharacterData data, int hashedKey) => data.PublicInts.IndexOf(hashedKey);

    public static int GetPublicInt32(this IPlayerCharacterData data, int hashedKey, int defaultValue = default) =>
        data.PublicInts.GetValue(hashedKey, defaultValue);

    public static void SetPublicInt32(this IPlayerCharacterData data, int hashedKey, int value) => data.PublicInts.SetValue(hashedKey, value);

    public static int IndexOfPublicFloat32(this IPlayerCharacterData data, int hashedKey) => data.PublicFloats.IndexOf(hashedKey);

    public static float GetPublicFloat32(this IPlayerCharacterData data, int hashedKey, float defaultValue = default) =>
        data.PublicFloats.GetValue(hashedKey, defaultValue);

    public static void SetPublicFloat32(this IPlayerCharacterData data, int hashedKey, float value) => data.PublicFloats.SetValue(hashedKey, value);
}
