/*
 * Looks up every asset path named by the data and checks that the asset found is of the expected
 * kind. Folders in which no path at all can be found are passed over.
 */
using Korvane.Content;

namespace Korvane.Tests.Catalogues;

public sealed class AssetPathTests() : CatalogueTest(GameContent.CreateLibrary())
{
    [Fact]
    public void In_each_folder_that_the_content_offers_every_path_of_the_data_names_an_asset_of_its_kind()
    {
        var dangling = DataReferences.AssetPaths()
            .GroupBy(asset => Path.GetDirectoryName(asset.Path))
            .Where(folder => folder.Any(asset => Library.Find(asset.Path) is not null))
            .SelectMany(folder => folder)
            .Where(asset => !asset.Kind.IsInstanceOfType(Library.Find(asset.Path)));

        Assert.Empty(dangling);
    }
}
