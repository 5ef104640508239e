using Xunit.v3;

// xunit's own order depends on the folder that the project is in. In the order of the source, a test that needs an earlier one fails everywhere or nowhere.
[assembly: TestMethodOrderer(typeof(UnorderedTestMethodOrderer))]
[assembly: TestCaseOrderer(typeof(UnorderedTestCaseOrderer))]
