/*
 * Holds the serializable record of one decoration, from which DecorationObject takes its pose and
 * scale.
 */
namespace Toolkit;

[Serializable]
public class BaseDecorationData
{
    public uint id;
    public uint type;
    public string assetName = "";
    public Vector3Cm position = new();
    public Vector3Cm rotation = new();
    public Vector3Cm scale = new();
    public Vector3Cm offset = new();
}
