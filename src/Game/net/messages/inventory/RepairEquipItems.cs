namespace Torvane;

public partial class ResponseRepairEquipItemsMessage : ResponseMessage;
