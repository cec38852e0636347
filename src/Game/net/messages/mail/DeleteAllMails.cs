namespace Torvane;

public partial class ResponseDeleteAllMailsMessage : ResponseMessage;
