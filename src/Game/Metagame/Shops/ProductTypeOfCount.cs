namespace ZyQ;

/// <summary>How many products a tab of the shop has on sale.</summary>
public class ProductTypeOfCount : MachineAction
{
    [Authored] public ProductTypeOfShop curProductType = ProductTypeOfShop.Recommend;
    [Authored] public Param<int> allCount = new();

    public override void Enter()
    {
        allCount.Value = DataManager.GameData.ShopMallConfig.FindAll(product => product.EnableOpen && product.ShopType == (int)curProductType).Count;
        Finish();
    }
}
