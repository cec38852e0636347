namespace Torvane.MMO;

public partial class MMOServerStorageMessageHandlers : BaseServerStorageMessageHandlers;
