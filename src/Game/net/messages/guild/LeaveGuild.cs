namespace Torvane;

public partial class ResponseLeaveGuildMessage : ResponseMessage;
