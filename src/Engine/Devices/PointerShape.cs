namespace Engine.Devices;

/// <summary>How the system draws the pointer.</summary>
public enum PointerShape
{
    Arrow,
    Hand,
    Cross,
}
