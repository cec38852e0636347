namespace Torvane;

public partial class ResponseLeavePartyMessage : ResponseMessage;
