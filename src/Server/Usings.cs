global using FunctionType = Brimoth.DesignContentsFunction.Data.FunctionType;
