namespace Torvane;

public partial class ResponseClaimAllMailsItemsMessage : ResponseMessage;
