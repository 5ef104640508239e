namespace Morvex.Tests.Client;

public sealed class ShopGalleryTests(SampleStage stage) : GalleryTests<ShopGalleryTests>(stage)
{
    /// <summary>In the shop, furniture is small and there is a lot of it, so its model there is simpler.</summary>
    [Fact]
    public void APieceThatAWindowShowsAloneIsTheFinerOne()
    {
        using var entered = Stage.Enter();
        foreach (var row in (IFurnitureSource[])[ConfigCache.RackSource[0], ConfigCache.DecorationSource[^1]])
        {
            Model? plain = null;
            AssetBundleMgr.Instance!.LoadAsset<Model>(row.FurinitureLevelDatas[0].Prefab, model => plain = model);
            FurnitureShowPanel.Openpanel(row, 0);
            Stage.Settle();
            var shown = Stage.World.FindAll<FurnitureShowNode>().Single()._instShowing!.GetBelow<ModelView>()!.Model!;
            Assert.True(shown.Indices.Length > plain!.Indices.Length, row.SourceName);
            Stage.Clear();
        }
    }
}

public sealed class TradeGalleryTests(SampleStage stage) : GalleryTests<TradeGalleryTests>(stage);

public sealed class FeverGalleryTests(SampleStage stage) : GalleryTests<FeverGalleryTests>(stage);
