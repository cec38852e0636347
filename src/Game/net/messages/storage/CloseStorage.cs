namespace Torvane;

public partial class ResponseCloseStorageMessage : ResponseMessage;
