namespace Torvane;

public partial class LanRpgServerStorageMessageHandlers : BaseServerStorageMessageHandlers;
