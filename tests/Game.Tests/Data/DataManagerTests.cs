namespace Songfeng.Game.Tests.Data;

public sealed class DataManagerTests : IDisposable
{
    sealed record Row(int Price);

    readonly string folder = Directory.CreateTempSubdirectory("songfeng").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string file, byte[] content)
    {
        string path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
    }

    static void Wait(DataRequests requests)
    {
        for (int i = 0; !requests.IsDone && i < 2000; i++)
        {
            Thread.Sleep(1);
            Scene.Frame(0);
        }
        Assert.True(requests.IsDone);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APackageHoldsWhatAuthorsWrite(bool packed)
    {
        Write("Goods/Furs/far.json", """{ "bear": { "Price": 90 } }"""u8.ToArray());
        Write("Goods/near.json", """{ "wolf": { "Price": 30, "Texts": { "Name": "狼皮", "Says": ["嗷", "呜"], "Short": { "Name": "皮" } } } }"""u8.ToArray());
        if (packed)
        {
            Write(TableManager.GetPackedFile("Goods"), PackedData.Encipher(PackedTable.Write(Json.Read<BuildPackData<Row>>(PlainData.Read(folder, "Goods"))!)));
            Package.Folder = folder;
            Tables.UsePackage();
        }
        else
            Tables.UsePlain(folder);

        BuildPackData<Row>? goods = null;
        var requests = Tables.Follow(() => Tables.LoadGame<BuildPackData<Row>>("Goods", found => goods = found));
        Assert.Null(goods);
        Wait(requests);

        Assert.False(requests.HasFailed);
        Assert.Equal(["bear", "wolf"], goods!.DataMap.Keys);
        Assert.Equal(30, goods.DataMap["wolf"].Price);
        Assert.Equal("狼皮", goods.TextMap["wolf"].Map["Name"]);
        Assert.Equal("嗷\n呜", goods.TextMap["wolf"].Map["Says"]);
        Assert.Equal("皮", goods.TextMap["wolf"].ChildMap!["Short"].Map["Name"]);
    }

    [Theory]
    [InlineData("Missing", true)]
    [InlineData("NoJson", true)]
    [InlineData("Empty", true)]
    [InlineData("Misspelt", true)]
    [InlineData("Good", true)]
    [InlineData("Good", false)]
    [MeantToFail]
    public void EveryFailureEndsTheWaitingAndIsTold(string stem, bool fails)
    {
        Write("NoJson.json", "{ \"Price\": "u8.ToArray());
        Write("Empty.json", "null"u8.ToArray());
        Write("Misspelt.json", "{ \"Prise\": 1 }"u8.ToArray());
        Write("Good.json", "{ \"Price\": 1 }"u8.ToArray());
        Tables.UsePlain(folder);

        // A table that is asked for by what another one says belongs to the same load.
        var requests = Tables.Follow(() => Tables.LoadGame<Row>("Good", _ => Tables.LoadGame<Row>(stem, _ =>
        {
            if (fails)
                throw new InvalidOperationException();
        })));
        Wait(requests);
        Assert.Equal(fails, requests.HasFailed);
    }
}
