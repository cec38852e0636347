namespace Torvane;

/// <summary>Everything lies on the host's device, and is loaded with the map.</summary>
public partial class LanRpgServerStorageHandlers : BaseServerStorageHandlers;
